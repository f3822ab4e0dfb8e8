using System.Collections.Generic;
using Selvane.Config;

namespace Cinderhold;

public partial class BuildingMeta
{
    /// <summary>A kind of building. Its values come from the group's first row in the table and apply to all levels.</summary>
    public class GroupMeta
    {
        private static readonly ILDictionary<string, GroupMeta> _groupMap = new();

        public readonly string id;
        public readonly string? name;
        public readonly string? desc;
        public readonly string? detailDesc;

        /// <summary>The currency stored by a storehouse; 0 for other buildings.</summary>
        public readonly int depotType;
        public readonly int levelLimit;
        public readonly int category;
        public readonly int display;
        public readonly BuildingDetailType detailType;
        public readonly int listPopupOrder;

        private GroupMeta(string groupId, IMetaKeyValueCollection row)
        {
            id = groupId;
            name = Language.GetContent(row.ReadString("name"));
            desc = Language.GetContent(row.ReadString("desc"));
            detailDesc = Language.GetContent(row.ReadString("detailDesc"));
            depotType = row.ReadInt("depotType");
            levelLimit = row.ReadInt("levelLimit", 1);
            category = row.ReadInt("category");
            display = row.ReadInt("display");
            detailType = (BuildingDetailType)row.ReadInt("detailType");
            listPopupOrder = row.ReadInt("listPopup");
        }

        public static GroupMeta? GetMeta(string? groupId) => string.IsNullOrEmpty(groupId) ? null : _groupMap[groupId];

        /// <summary>All groups, in the order of the table. The list is not a copy and must not be changed.</summary>
        public static List<GroupMeta> GetMetaList() => _groupMap.ToList();

        public static void Clear() => _groupMap.Clear();

        internal static GroupMeta GetOrAdd(string groupId, IMetaKeyValueCollection row)
        {
            if (!_groupMap.TryGetValue(groupId, out var group)) _groupMap.Add(groupId, group = new GroupMeta(groupId, row));
            return group;
        }
    }
}
