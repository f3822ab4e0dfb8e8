/*
 * Chooses target cells for nests, universal generators and gift boxes, and times the flight and
 * the creation of each new element. A nest gets its targets and times from the first BirdsNestGen,
 * and the second one wraps them in messages. Generators and gift boxes share GetUniversalGenPos
 * for the choice and AddFlights for the messages. AddFlights changes the board at once, before any
 * message is handled, so that its cells are taken. Nests remember their targets in birdGenCoList
 * from one call to the next.
 */
using System;
using System.Collections.Generic;
using System.Numerics;

namespace Cinderhold;

// Builds the messages of nests, generators and gift boxes, which send new elements to chosen cells.
public static partial class ZPatternHelper
{
    /// <summary>
    /// Wait before the first ray of a nest. The later rays add their interval to it.
    /// </summary>
    private const int NestFirstDelay = 60;
    private const int GiftBoxDelay = 5;

    /// <summary>The target cells of earlier nests. Later nests avoid them.</summary>
    public static readonly List<ZCoordinate> birdGenCoList = [];

    /// <summary>Chooses the target cells of a nest, and computes the delay and the flight time for each.</summary>
    public static bool BirdsNestGen(ZEraseMap map, int limit, ZEraseElement nest, ZElementName genName, ZEraseElement? target,
        out List<ZCoordinate> targets, out List<uint> delays, out List<uint> flights, out uint rayFinish, out int color)
    {
        color = target?.color ?? 0;
        targets = ZMapPickUtil.BirdsNestFirstRow(map, limit, genName, map.height - 1, null);
        int missing = limit - targets.Count;
        // Earlier targets are used again only if they fill the whole gap. With limit 5 and 3 cells
        // found, 2 are missing: a list of 4 gives its first 2 and is then emptied, but a list of 1
        // gives nothing and is kept.
        if (missing > 0 && birdGenCoList.Count >= missing)
        {
            targets.AddRange(birdGenCoList.GetRange(0, missing));
            birdGenCoList.Clear();
        }

        // If there are not enough other cells, the nest uses its own.
        var footprint = ZMapPickUtil.GetElementCoList(nest);
        // Stops when the limit is reached or the nest has no cells left, so targets can end up
        // shorter than limit.
        for (int i = 0; targets.Count < limit && footprint.Count > 0; i++)
        {
            int last = footprint.Count - 1 - i;
            int index = Math.Max(ZMapPickUtil.RandomPos(last), 0);
            targets.Add(footprint[index]);
            footprint.RemoveAt(index);
        }

        var config = ZEraseConfig.segConfig;
        delays = [];
        flights = [];
        uint end = 0;
        // The three lists run in parallel: index i is the same target in each. Rays start one
        // after another, so with an interval of 4 the third would start at 60 + 2 * 4 = 68.
        for (int i = 0; i < targets.Count; i++)
        {
            float distance = Vector2.Distance(nest.coordinate.ToMapPosition(), targets[i].ToMapPosition());
            flights.Add(Math.Min(config.MAGIC_ERASE_RAY_MAX_SEG, (uint)(distance / config.MAGIC_ERASE_RAY_SPEED)));
            delays.Add(NestFirstDelay + (uint)i * config.MAGIC_ERASE_RAY_INTERVAL);
            // The last ray to start need not be the last to land, because an earlier one may fly
            // farther. Hence the maximum over all targets. Without targets it stays 0.
            end = Math.Max(end, delays[i] + flights[i]);
        }
        rayFinish = end + config.MAGIC_ERASE_FINISH_DELAY_SEG;
        birdGenCoList.AddRange(targets);
        return true;
    }

    /// <summary>
    /// Makes two messages for each target, one for the flight and one for the creation. Both have
    /// fixed delays; the times for each target go back to the caller in delays and flights.
    /// </summary>
    public static ZEraseMsg[] BirdsNestGen(ZEraseElement nest, int limit, ZElementName genName, ZEraseMap map, ZEraseElement? target,
        out List<ZCoordinate> targets, out List<uint> delays, out List<uint> flights, out uint rayFinish, out uint triggerFinish,
        out int color)
    {
        BirdsNestGen(map, limit, nest, genName, target, out targets, out delays, out flights, out rayFinish, out color);
        triggerFinish = rayFinish;

        var msgs = new List<ZEraseMsg>();
        foreach (var co in targets)
        {
            msgs.Add(GenMsg(ZEraseDefine.MSG_BIRDSNEST_CREATE_FLY_TARGET, 0));
            msgs.Add(GenMsg(ZEraseDefine.MSG_BIRDSNEST_CREATE_ELEMENT, ZEraseConfig.segConfig.BirdsNest_Element_CREATE_Seg));

            ZEraseMsg GenMsg(string key, uint delay)
            {
                var msg = CreateEraseMsg(key, [co], delay, 0);
                msg.ElementParam = nest;
                msg.GenElementName = genName;
                return msg;
            }
        }
        return [.. msgs];
    }

    /// <summary>Returns the elements that a generator can replace: plain pieces, and placeholders for empty cells.</summary>
    public static List<ZEraseElement> GetUniversalGenPos(ZEraseMap map, ZElementName genName, int limit)
    {
        var candidates = new List<ZEraseElement>();
        for (int x = 0; x < map.width; x++)
            for (int y = 0; y < map.height; y++)
            {
                if (map.GetCell(x, y) is not { hideObject: false } cell) continue;
                var top = cell.GetTopElement(ZElementLayer.SAND);
                if (top == null)
                {
                    // The placeholder only carries the coordinate of the empty cell, so that
                    // callers can treat it like a piece. It is not put on the map here.
                    var placeholder = ZEraseElementFactory.Create(ZElementName.NULL, null, ZCellShape.CENTER);
                    placeholder.SetCoordinate(cell.coordinate);
                    candidates.Add(placeholder);
                }
                else if (top.group == ZElementGroup.NORMAL && top.name != genName && !top.dropInfo.hasMove)
                {
                    candidates.Add(top);
                }
            }
        // If the limit covers all candidates, they are returned in scan order without a random
        // draw.
        if (limit >= candidates.Count) return candidates;

        var chosen = new List<ZEraseElement>();
        while (chosen.Count < limit)
        {
            int index = ZEraseRandom.Range(0, candidates.Count - 1);
            chosen.Add(candidates[index]);
            // A drawn candidate is removed, so no cell is chosen twice.
            candidates.RemoveAt(index);
        }
        return chosen;
    }

    /// <summary>Lets a generator replace pieces. When all generators of the same kind have made enough together, they close.</summary>
    public static ZEraseMsg[]? UniversalGen(ZEraseFlow flow, ZEraseMsgResponse response, ZEraseUniversalGenElement generator,
        int limit, ZElementName genName, ZEraseMap map, int neededTotal)
    {
        var candidates = GetUniversalGenPos(map, genName, limit);
        // Returns before OnGen, so a generator that finds no cell keeps its count and closes
        // nothing.
        if (candidates.Count == 0) return null;
        generator.OnGen(candidates.Count);

        var msgs = new List<ZEraseMsg>();
        var same = new List<ZEraseUniversalGenElement>();
        int made = 0;
        foreach (var cell in map.GetAllCell())
            if (cell?.GetTopElement(ZElementLayer.SAND) is ZEraseUniversalGenElement other && other.GenElementName == generator.GenElementName)
            {
                same.Add(other);
                made += other.SumGenNum;
            }
        // The total is taken over all generators with the same GenElementName. With neededTotal
        // 10, two generators that made 6 and 4 both close.
        if (made >= neededTotal)
        {
            foreach (var other in same) other.SetClose();
            msgs.Add(CreateEraseMsg(ZEraseDefine.UniversalClose, [.. same.ConvertAll(other => other.coordinate)], 0, 0));
        }

        uint start = ZEraseConfig.segConfig.UniversalTransmitSeg;
        // Runs after closing too, so the batch that reaches the total is still sent.
        AddFlights(flow, response, generator, candidates, genName, start, null, msgs);
        return [.. msgs];
    }

    /// <summary>Sends the content of an opened gift box to its cell.</summary>
    public static ZEraseMsg[]? GiftBoxGen(ZEraseFlow flow, ZEraseMsgResponse response, ZEraseElement giftBox, int limit,
        ZElementName genName, ZEraseMap map)
    {
        // Null means that no cell was free for the content, and the board is then unchanged.
        var candidates = GetUniversalGenPos(map, genName, limit);
        if (candidates.Count == 0) return null;
        var msgs = new List<ZEraseMsg>();
        AddFlights(flow, response, giftBox, candidates, genName, GiftBoxDelay, "0", msgs);
        return [.. msgs];
    }

    private static void AddFlights(ZEraseFlow flow, ZEraseMsgResponse response, ZEraseElement from, List<ZEraseElement> candidates,
        ZElementName genName, uint start, string? createExtra, List<ZEraseMsg> msgs)
    {
        var config = ZEraseConfig.segConfig;
        var origin = from.coordinate.ToMapPosition() + new Vector2(0, config.UniversalTransmitOffsetPosY);
        foreach (var candidate in candidates)
        {
            // A placeholder keeps the cell until the new element arrives.
            var change = new ZEraseMsgResponse.ModifyData { element = candidate, toName = ZElementName.Occupy };
            // If the change gives no element, the candidate is skipped and gets neither a flight
            // nor a creation message.
            if (flow.ModifyImmediately(change, candidate, response) is not { } placeholder) continue;

            float cells = Vector2.Distance(origin, placeholder.coordinate.ToMapPosition()) / ZEraseDefine.CELL_SIZE;
            // The flight time grows with the distance in cells, within 20 to 60. At a duration of
            // 10 for each cell, 1 cell gives 10, raised to 20; 3.2 cells give 32; 8 cells give 80,
            // cut to 60.
            uint flight = (uint)Math.Clamp(MathF.Ceiling(cells * config.UniversalFlyToTargetDuration), 20, 60);

            var fly = CreateEraseMsg(ZEraseDefine.MSG_UNIVERSAL_FLY_TO_TARGET, [placeholder], start, 0, flight.ToString());
            fly.ElementParam = from;
            fly.GenElementName = genName;
            msgs.Add(fly);

            // The creation waits for the start, the flight and an extra pause, so it cannot come
            // before the landing. It carries the replaced candidate as ElementParam, while the
            // flight carries the sender.
            var create = CreateEraseMsg(ZEraseDefine.MSG_UNIVERSAL_CREATE_ELEMENT, [placeholder],
                flight + config.Universal_Element_CREATE_Seg + start, 0, createExtra ?? "");
            create.ElementParam = candidate;
            create.GenElementName = genName;
            msgs.Add(create);
        }
    }
}
