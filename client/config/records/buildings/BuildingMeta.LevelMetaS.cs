/*
 * Holds the values of one level and shares one object per group and level through a static map.
 * GetOrAdd creates the object from the first row it is given, and BuildingMeta forwards its own
 * properties to it. The constructor copies simple cells at once but keeps compound cells as text,
 * which the getters parse and store when they are first read. The getters return the stored
 * collections and not copies, so callers must treat them as read-only. Clear hands back the parsed
 * properties and empties the map.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Cinderhold.Engine;
using Selvane.Config;

namespace Cinderhold;

public partial class BuildingMeta
{
    /// <summary>
    /// The costs, conditions and gains of a building's level. Compound cells are parsed at their first use, since the table has
    /// thousands of levels and a player sees only a few.
    /// </summary>
    public class LevelMetaS
    {
        private static readonly Dictionary<string, Dictionary<int, LevelMetaS>> _levelSet = [];

        private readonly string? _costText;
        private readonly string? _conditionText;
        private readonly string[]? _needItemTexts;
        private readonly string[]? _positionTexts;
        /// <summary>
        /// Doubles as the mark of unfinished work: the getter empties it once the amounts are in
        /// _needResourcesMap.
        /// </summary>
        private string[] _needResourceTexts;
        /// <summary>
        /// Set to null once parsed, which tells the properties getter to return the stored list.
        /// </summary>
        private string? _propertyText;
        private readonly ILDictionary<int, long> _needResourcesMap = new(5);
        private List<PropertyVO>? _properties;

        public readonly string id;
        public readonly string groupId;
        public readonly int level;
        public readonly string levelStr;
        public readonly string? icon;
        public readonly int upgrade;
        public readonly int size;
        public readonly string? model;
        public readonly string? showPic;
        public readonly string? feature;
        public readonly string? reserves;
        public readonly long popularityNeed;
        public readonly int needWorker;
        public readonly int product;
        public readonly int productLimit;
        public readonly int power;

        private LevelMetaS(string id, string groupId, int level, IMetaKeyValueCollection row)
        {
            this.id = id;
            this.groupId = groupId;
            this.level = level;
            // The cast keeps the low 16 bits, so the text matches the level for levels from 0 to
            // 65535.
            levelStr = CommonUtil.GetUnsignedShortIntString((ushort)level);
            icon = row.ReadString("icon");
            _conditionText = row.ReadString("condition");
            upgrade = row.ReadInt("upgrade");
            size = row.ReadInt("size");
            model = row.ReadString("model");
            showPic = row.ReadString("showPic");
            _costText = row.ReadString("cost");
            feature = Language.GetContent(row.ReadString("feature"));
            reserves = row.ReadString("reserves");
            _needResourceTexts = CommonUtil.SplitString(row.ReadString("needResource"), '|') ?? [];
            popularityNeed = row.ReadLong("peopleLimit");
            _propertyText = row.ReadString("property");
            needWorker = row.ReadInt("needWorker");
            product = row.ReadInt("product");
            productLimit = row.ReadInt("productMax");
            _needItemTexts = CommonUtil.SplitString(row.ReadString("needItem"), '|');
            power = row.ReadInt("power");
            _positionTexts = CommonUtil.SplitString(row.ReadString("defaultBuildPosition"), '|');
        }

        public Dictionary<int, int>? cost
        {
            get
            {
                if (field == null && !string.IsNullOrEmpty(_costText)) CommonUtil.ParseToDictionary(_costText, ',', '|', out field);
                return field;
            }
        }

        /// <summary>The building groups that are required, with their levels.</summary>
        public ILDictionary<string, int>? buildingCondition
        {
            get
            {
                if (field != null || string.IsNullOrEmpty(_conditionText)) return field;
                var cache = MetaCache.cacheBuildingConditionMap;
                // Levels with the same condition text share one dictionary through this cache, so
                // a change made through one level would show in the others. On a miss, TryGetValue
                // leaves the backing field null until the parse fills it.
                if (!cache.TryGetValue(_conditionText, out field))
                {
                    CommonUtil.ParseToILDictionary(_conditionText, '|', ':', out field);
                    cache.Add(_conditionText, field);
                }
                return field;
            }
        }

        public ILDictionary<int, long> needResourcesMap
        {
            get
            {
                // Amounts of the same type are added up: "1:100|2:50|1:30" gives 130 for type 1
                // and 50 for type 2. An entry that does not split into exactly two numbers is
                // skipped. The sum relies on the indexer giving 0 for a type not yet present.
                foreach (string entry in _needResourceTexts)
                    if (CommonUtil.SplitStringToLongArray(entry, ':') is [var type, var amount]) _needResourcesMap[(int)type] += amount;
                // Without this, each further read would add the amounts again.
                _needResourceTexts = [];
                return _needResourcesMap;
            }
        }

        public ILDictionary<string, int>? needItemMap
        {
            get
            {
                if (field != null || _needItemTexts == null) return field;
                field = new ILDictionary<string, int>(_needItemTexts.Length);
                // Repeated items are added up, so "a:2|a:3" gives 5 for a. Each entry needs an
                // amount after the colon.
                foreach (string[] item in _needItemTexts.Select(entry => entry.Split(':'))) field[item[0]] += MetaNumber.ParseInt(item[1]);
                return field;
            }
        }

        public List<Vector2Int>? defaultBuildPos
        {
            get
            {
                if (field != null || _positionTexts == null) return field;
                // "3,4|10,12" gives the positions (3, 4) and (10, 12). The 3 is an initial
                // capacity and not a limit.
                field = new List<Vector2Int>(3);
                foreach (int[] place in _positionTexts.Select(entry => Array.ConvertAll(entry.Split(','), MetaNumber.ParseInt)))
                    field.Add(new Vector2Int(place[0], place[1]));
                return field;
            }
        }

        public string? assetPreview => field ??= string.IsNullOrEmpty(icon) ? null : "Serialized/BuildingPreview/" + icon;

        public List<PropertyVO>? properties
        {
            get
            {
                if (_propertyText == null) return _properties;
                PropertyUtils.ProcessProperties(CommonUtil.SplitString(_propertyText, '|'), PropertySource.Building, ref _properties);
                _propertyText = null;
                return _properties;
            }
        }

        /// <summary>
        /// Finds the first property whose id and target both match; a null targetId matches a
        /// property without a target. The first call parses the property cell.
        /// </summary>
        public bool TryGetProperty(string propertyId, string? targetId, out PropertyVO? value)
        {
            value = properties?.Find(property => property.meta?.id == propertyId && property.targetId == targetId);
            return value != null;
        }

        public static void Clear()
        {
            // Goes through the _properties field and not the getter, so that levels nobody has
            // read are not parsed just to be recycled. It must run before the map is emptied,
            // since the map is the way to these lists.
            foreach (var levels in _levelSet.Values)
                foreach (var level in levels.Values) PropertyVO.Recycle(level._properties);
            _levelSet.Clear();
        }

        internal static LevelMetaS GetOrAdd(string id, string groupId, int level, IMetaKeyValueCollection row)
        {
            if (!_levelSet.TryGetValue(groupId, out var levels)) _levelSet.Add(groupId, levels = []);
            // A second row for the same group and level is not read; its record gets the object of
            // the first row, whose id can then differ from the record's own.
            if (!levels.TryGetValue(level, out var meta)) levels.Add(level, meta = new LevelMetaS(id, groupId, level, row));
            return meta;
        }
    }
}
