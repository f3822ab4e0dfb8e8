/*
 * Follows the clips that a template's ClipPlayer components name to their curves, and reports
 * curves whose target is missing. ClipsOf collects the names from _clip and _clips, the content
 * finds the files, and Lost walks from the player's part to the animated member. A name that leads
 * to no clip gives no fault here.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Cinderhold.Engine;

namespace Cinderhold.Packer;

/// <summary>Checks that the objects and components that a template's clips animate exist.</summary>
public static class ClipsFindTheirParts
{
    public static IEnumerable<Fault> Check(TemplateParts parts, Content content) =>
        from part in parts.All
        from component in part.Components
        where typeof(ClipPlayer).IsAssignableFrom(component.Type)
        from clip in ClipsOf(component.Values)
        from source in content.At(clip.Text)
        where source.Kind is ClipKind
        from moved in (content.TryRead(source)?["curves"]?.Members ?? []).Select(curve => curve.Key).Distinct()
        let lost = Lost(part, moved)
        where lost != null
        select clip.Fault($"'{clip.Text}' moves '{moved}', but {lost}");

    private static IEnumerable<Node> ClipsOf(Node player) =>
        new[] { player["_clip"] }.Concat(player["_clips"]?.Items ?? []).Where(clip => clip is { Kind: NodeKind.Text, Text: not "" }).Select(clip => clip!);

    /// <summary>
    /// Returns null if the target exists. "Body/Arm:Glow.size" leads from the player's part to its
    /// child Body, then to Arm, which needs a component of type Glow. Without a colon, "Glow.size"
    /// is looked up on the player's part itself.
    /// </summary>
    private static string? Lost(TemplatePart player, string moved)
    {
        int colon = moved.IndexOf(':');
        var part = player;
        foreach (string step in colon < 0 ? [] : moved[..colon].Trim().Split('/', StringSplitOptions.RemoveEmptyEntries))
        {
            if (part.Children.Find(child => child.Name == step) is not { } next) return $"'{part.Name}' has no '{step}'";
            part = next;
        }
        string member = moved[(colon + 1)..].Trim(), owner = member.Split('.')[0];
        if (owner is "position" or "rotation" or "scale" or "active") return null;
        return part.Components.Exists(component => component.Type.Name == owner) ? null : $"'{part.Name}' has no {owner}";
    }
}
