using System;
using System.Collections;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Reflection;
using Cinderhold.Engine;
using Cinderhold.Tests.Engine;
using Xunit;

namespace Cinderhold.Tests.Match3;

/// <summary>
/// Tests that templates set all references of their views. A view ignores an empty one, so a missing effect would go unnoticed.
/// </summary>
public sealed class ViewTemplateTests : IDisposable
{
    private static readonly string[] _optional =
    [
        // A hit moves the nest by the clip of its row in the element table; a gift box only opens.
        "BirdsNest.rootReal", "GiftBox.rootReal",
        // The hostage is part of the cage's picture, not a figure.
        "HostageCage.ShowStyles", "HostageCage.rootStyles", "HostageCage.IdleProbs",
        // Each button names its own effect.
        "Petard.fxPonits",
    ];

    private readonly World _world = new();
    private readonly Match3Rules _rules = new();

    public void Dispose()
    {
        _rules.Dispose();
        _world.Dispose();
    }

    [Fact]
    public void Templates_fill_every_reference_of_their_views()
    {
        var empty =
            from file in Directory.GetFiles(Path.Combine(Match3Rules.Content, "../resources/Match3/Templates/Element"))
            let name = Path.GetFileNameWithoutExtension(file)
            from view in Template(name).GetComponentsInChildren<Component>(includeInactive: true)
            where view is ZEraseBaseView or ZEraseSpecialCreatorView or ZEraseNumView
            from field in EmptyFields(view)
            select $"{name}.{field}";
        Assert.Equal(string.Join('\n', _optional.Order()), string.Join('\n', empty.Order()));
    }

    [Theory]
    [InlineData(ZElementName.MEDICALKIT_1, typeof(ZEraseMedicalKitView))]
    [InlineData(ZElementName.MEDICALKIT_2, typeof(ZEraseMedicalKitView))]
    [InlineData(ZElementName.TIN, typeof(ZEraseTinView))]
    [InlineData(ZElementName.OilDrum, typeof(ZEraseOilDrumView))]
    public void An_element_is_shown_by_the_view_of_its_kind(ZElementName name, Type view) =>
        Assert.IsType(view, Template(ZTableManager.Instance.GetM3ElementByID(name)!.Template).GetComponent<ZEraseElementView>());

    private static SceneObject Template(string name) => BuiltInAssets.Load<SceneObject>("Match3/Templates/Element/" + name)!;

    private static IEnumerable<string> EmptyFields(object owner) =>
        from field in owner.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public)
        where !field.IsDefined(typeof(NotAuthoredAttribute)) && field.FieldType != typeof(List<string>) && IsEmpty(field.GetValue(owner))
        select field.Name;

    private static bool IsEmpty(object? value) => value switch
    {
        null => true,
        IList list => list.Count == 0 || list.Cast<object?>().Any(IsEmpty),
        EngineObject or ValueType => false,
        _ => EmptyFields(value).Any(),
    };
}
