/*
 * Follows each sprite widget from its atlas value to an atlas template, and from that template's
 * WidgetAtlas component to the atlas itself, then reports a fault at the spriteName value if that
 * atlas lacks the sprite. A link that leads nowhere, or content that can't be read, ends the chain
 * without a fault from this check.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Cinderhold.Engine;

namespace Cinderhold.Packer;

/// <summary>Checks that the atlas of each widget contains the widget's sprite.</summary>
public static class SpritesAreInTheirAtlas
{
    public static IEnumerable<Fault> Check(TemplateParts parts, Content content) =>
        from part in parts.All
        from component in part.Components
        where typeof(SpriteWidget).IsAssignableFrom(component.Type)
        let name = Member(component.Values, nameof(SpriteWidget.spriteName))
        where name is { Kind: NodeKind.Text, Text: not "" }
        from template in content.At(Member(component.Values, nameof(SpriteWidget.atlas))?.Text ?? "")
        where template.Kind is TemplateKind
        from atlas in content.At(content.TryRead(template)?[nameof(WidgetAtlas)]?["sprites"]?.Text ?? "")
        where atlas.Kind is AtlasKind && content.TryRead(atlas) != null
        where !content.SpritesOf(atlas).Contains(name.Text)
        select name.Fault($"there is no sprite '{name.Text}' in {atlas.File}");

    /// <summary>
    /// Keys match regardless of case. Without a match, Find gives a default pair, so the result is
    /// null.
    /// </summary>
    private static Node? Member(Node values, string name) =>
        values.Members.Find(member => member.Key.Equals(name, StringComparison.OrdinalIgnoreCase)).Value;
}
