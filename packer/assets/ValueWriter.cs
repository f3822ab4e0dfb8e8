/*
 * Writes content nodes as binary values, led by the member types of the class that receives them.
 * WriteMembers matches keys to members and calls Write for each; Write catches faults around
 * WriteChecked, which picks the format by type and comes back to Write for list items and to
 * WriteMembers for records. Each value starts with a ValueKind byte, so a reader can tell what
 * follows. Faults are added to the list shared with the caller, and the data keeps its structure
 * by putting Null where a value failed.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold.Packer;

/// <summary>
/// Writes the values of a content file in the formats of the members that they are assigned to, and reports values that do not fit.
/// </summary>
public sealed class ValueWriter(Content content, PackedWriter data, List<Fault> faults, TemplateParts? parts = null)
{
    /// <summary>Writes the members of an asset, component or record.</summary>
    public void WriteMembers(Type type, IReadOnlyList<(string Key, Node Value)> members)
    {
        var authored = AuthoredType.Of(type);
        var known = members.Select(member => (member.Key, member.Value, Member: authored.Find(member.Key))).ToList();
        foreach (var (key, value, member) in known)
            if (member == null) faults.Add(value.Fault($"{type.Name} has no member '{key}'{Hint(authored, key)}"));
        // Unknown members must go before the count is written, or it would promise more entries
        // than follow.
        known.RemoveAll(entry => entry.Member == null);
        data.WriteCount(known.Count);
        foreach (var (_, value, member) in known)
        {
            // The member's own name is written, not the key from the file, which may be spelled
            // differently if Find allows it.
            data.WriteString(member!.Name);
            Write(member.Type, value);
            // The value may just have been reported by Write, so a fault at the same place whose
            // text begins alike is not added again.
            foreach (var fault in content.Names.FaultsOf(member, value))
                if (!faults.Exists(told => told.Place == fault.Place && told.What.StartsWith(fault.What))) faults.Add(fault);
            if (member.Name.Equals(nameof(Renderer.SortingLayerName), StringComparison.OrdinalIgnoreCase)
                && value.Kind == NodeKind.Text && !SortingLayers.Has(value.Text))
                faults.Add(value.Fault($"no sorting layer is {value}"));
        }
    }

    /// <summary>Writes a value. A value that does not fit is reported and written as the type's default.</summary>
    public void Write(Type type, Node node)
    {
        try
        {
            // Nullable types are unwrapped, so an int? is written like an int; an explicit null
            // becomes ValueKind.Null.
            WriteChecked(Nullable.GetUnderlyingType(type) ?? type, node);
        }
        catch (FaultException exception)
        {
            faults.Add(exception.Fault);
            Write(ValueKind.Null);
        }
    }

    /// <summary>
    /// Each branch has to read and check its value before it writes the kind byte. Write answers a
    /// fault with Null, and a byte written earlier would be left in front of it. The tests for
    /// bool, float and double must come before IsPrimitive, which is true for them as well and
    /// would treat them as whole numbers.
    /// </summary>
    private void WriteChecked(Type type, Node node)
    {
        if (node.Kind == NodeKind.Null) Write(ValueKind.Null);
        else if (type == typeof(bool)) Write(node.Kind == NodeKind.Bool ? node.Text == "true" ? ValueKind.True : ValueKind.False : throw Misfit(type, node));
        else if (type.IsEnum) WriteWhole(ReadEnum(type, node));
        else if (type == typeof(string)) WriteText(node);
        else if (type == typeof(float)) WriteFloat((float)node.Number);
        else if (type == typeof(double))
        {
            // Read before the kind byte, because the node may turn out not to be a number.
            double number = node.Number;
            Write(ValueKind.Double);
            data.WriteDouble(number);
        }
        else if (type.IsPrimitive) WriteWhole(ReadWhole(type, node));
        else if (typeof(EngineObject).IsAssignableFrom(type)) WriteReference(type, node);
        else if (AuthoredType.ItemOf(type) is { } item)
        {
            if (node.Kind != NodeKind.List) throw Misfit(type, node);
            Write(ValueKind.List);
            data.WriteCount(node.Items.Count);
            // Items go through Write rather than WriteChecked, so a bad item becomes Null and the
            // count above still holds.
            foreach (var value in node.Items) Write(item, value);
        }
        else if ((type == typeof(Color) || type == typeof(Color32)) && node.Kind is NodeKind.Text or NodeKind.List) WriteFloats(ReadColor(node));
        else if (type == typeof(Quaternion) && node is { Kind: NodeKind.List, Items.Count: 3 })
        {
            // Three numbers are taken as Euler angles and written as the four parts of a
            // quaternion. A list of four falls through to WriteRecord and is assigned member by
            // member.
            var turn = Rotation.FromEuler(new((float)node.Items[0].Number, (float)node.Items[1].Number, (float)node.Items[2].Number));
            WriteFloats(turn.X, turn.Y, turn.Z, turn.W);
        }
        else WriteRecord(type, node);
    }

    /// <summary>
    /// Writes an object as named members, or a short form as a list of values in the order of the
    /// type's members.
    /// </summary>
    private void WriteRecord(Type type, Node node)
    {
        if (type == typeof(EventDelegate) && parts != null && EventsNameMethods.Check(node, parts) is { } fault) faults.Add(fault);
        if (node.Kind == NodeKind.Object)
        {
            var members = node.Members;
            Type written = type;
            // A "type" key selects the class to write, unless the declared type has a member of
            // that name, which then takes precedence. The key is removed, or WriteMembers would
            // look for a member called "type".
            if (node["type"] is { Kind: NodeKind.Text } name && AuthoredType.Of(type).Find("type") == null)
            {
                written = content.Classes.Find(name.Text, type, name.Place);
                members = members.Where(member => member.Key != "type").ToList();
            }
            Write(ValueKind.Record);
            // An empty name means that the record has just the declared type.
            data.WriteString(written == type ? "" : Classes.PackedName(written));
            WriteMembers(written, members);
            return;
        }

        // A short record may be written as a list of its members, and a record with a single member as that member's value.
        var order = AuthoredType.Of(type).Members;
        // With a single member the node itself is the value, even if it is a list: [1, 2] then
        // fills that one member. With three members, [1, 2] sets the first two and writes a count
        // of 2.
        var values = order.Count == 1 ? [node] : node.Kind == NodeKind.List ? node.Items : throw Misfit(type, node);
        if (values.Count > order.Count || order.Count == 0) throw node.Fault($"a {type.Name} has {order.Count} members, not {values.Count}").Thrown();
        Write(ValueKind.List);
        data.WriteCount(values.Count);
        for (int i = 0; i < values.Count; i++) Write(order[i].Type, values[i]);
    }

    /// <summary>
    /// An empty text means no reference. Otherwise the template's own parts are tried first, if
    /// there are any, so a part takes precedence over an asset that the same text would name.
    /// </summary>
    private void WriteReference(Type type, Node node)
    {
        if (node.Kind != NodeKind.Text) throw Misfit(type, node);
        if (node.Text == "")
        {
            Write(ValueKind.Null);
        }
        else if (parts?.Find(type, node) is var (number, component))
        {
            Write(ValueKind.Part);
            data.WriteCount(number);
            data.WriteCount(component);
        }
        else
        {
            var (file, name) = content.Refer(node, type);
            Write(ValueKind.Asset);
            data.WriteString(file);
            data.WriteString(name);
        }
    }

    private void WriteText(Node node)
    {
        if (node.Kind != NodeKind.Text) throw Misfit(typeof(string), node);
        Write(ValueKind.Text);
        data.WriteString(node.Text);
    }

    private void WriteWhole(long value)
    {
        Write(ValueKind.Whole);
        data.WriteSigned(value);
    }

    private void WriteFloat(float value)
    {
        Write(ValueKind.Float);
        data.WriteFloat(value);
    }

    /// <summary>
    /// Has the same form as a list of floats in a content file: a count, then each number with its
    /// own kind byte.
    /// </summary>
    private void WriteFloats(params ReadOnlySpan<float> values)
    {
        Write(ValueKind.List);
        data.WriteCount(values.Length);
        foreach (float value in values) WriteFloat(value);
    }

    private void Write(ValueKind kind) => data.WriteByte((byte)kind);

    /// <summary>
    /// Parsing as decimal keeps large whole numbers exact where a double would round them. 1e3 and
    /// 2.0 pass; 2.5 is turned into a misfit, and so is 300 for a byte, through the
    /// OverflowException of ChangeType.
    /// </summary>
    private static long ReadWhole(Type type, Node node)
    {
        if (node.Kind != NodeKind.Number) throw Misfit(type, node);
        try
        {
            return Convert.ToInt64(Convert.ChangeType(decimal.Parse(node.Text, NumberStyles.Float, CultureInfo.InvariantCulture) is var number
                && number == decimal.Truncate(number)
                ? number : throw new FormatException(), type, CultureInfo.InvariantCulture), CultureInfo.InvariantCulture);
        }
        catch (Exception exception) when (exception is FormatException or OverflowException)
        {
            throw Misfit(type, node);
        }
    }

    /// <summary>
    /// A number is only checked against the range of the underlying type, not against the defined
    /// members. A text is matched without regard to case, and names joined by commas are combined.
    /// </summary>
    private static long ReadEnum(Type type, Node node)
    {
        if (node.Kind == NodeKind.Number) return ReadWhole(Enum.GetUnderlyingType(type), node);
        if (node.Kind == NodeKind.Text && Enum.TryParse(type, node.Text, ignoreCase: true, out object? value))
            return Convert.ToInt64(value, CultureInfo.InvariantCulture);
        throw node.Fault($"expected one of {string.Join(", ", Enum.GetNames(type).Take(20))}, got {node}").Thrown();
    }

    /// <summary>Reads a color: "#RRGGBB", "#RRGGBBAA", or three or four numbers from 0 to 1.</summary>
    public static ReadOnlySpan<float> ReadColor(Node node)
    {
        // The appended 1 is the alpha of a list of three; with four numbers, Take drops it again.
        if (node is { Kind: NodeKind.List, Items.Count: 3 or 4 })
            return node.Items.Select(item => (float)item.Number).Append(1).Take(4).ToArray();
        string hex = node.Text.TrimStart('#');
        // Six digits are padded with FF for full alpha: "#FF8000" is read as FF8000FF and gives 1,
        // 0.502, 0, 1.
        if (node.Kind == NodeKind.Text && hex.Length is 6
            or 8 && uint.TryParse(hex.PadRight(8, 'F'), NumberStyles.HexNumber, CultureInfo.InvariantCulture, out uint rgba))
            return new[] { (rgba >> 24) / 255f, (rgba >> 16 & 255) / 255f, (rgba >> 8 & 255) / 255f, (rgba & 255) / 255f };
        throw node.Fault($"expected a color as \"#RRGGBB\" or \"#RRGGBBAA\", got {node}").Thrown();
    }

    /// <summary>
    /// Returns the exception instead of throwing it, so callers can write "throw Misfit(...)"
    /// inside an expression.
    /// </summary>
    private static FaultException Misfit(Type type, Node node) => node.Fault($"expected {Describe(type)}, got {node}").Thrown();

    private static string Describe(Type type) =>
        AuthoredType.ItemOf(type) is { } item ? $"a list of {item.Name}"
        : type == typeof(bool) ? "true or false"
        : type == typeof(string) ? "a text"
        : type.IsPrimitive ? $"a whole number ({type.Name})"
        : typeof(EngineObject).IsAssignableFrom(type) ? $"the name of a {type.Name}"
        : $"a {type.Name}";

    /// <summary>
    /// Looks for a member that differs only in case or outer underscores, so "_speed" suggests
    /// "Speed". Failing that, it lists the members if there are fewer than 12.
    /// </summary>
    private static string Hint(AuthoredType type, string key)
    {
        string plain = key.Trim('_');
        var near = type.Members.FirstOrDefault(member => member.Name.Trim('_').Equals(plain, StringComparison.OrdinalIgnoreCase));
        return near != null ? $", but '{near.Name}'" : type.Members.Count is > 0 and < 12
            ? $"; it has {string.Join(", ", type.Members.Select(member => member.Name))}" : "";
    }
}
