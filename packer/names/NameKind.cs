using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Cinderhold.Engine;
using Cinderhold.Packer.Sounds;
using Cinderhold.Packer.Tables;

namespace Cinderhold.Packer;

/// <summary>A kind of object that the game finds by name, with the parameters that take such a name and all existing names.</summary>
public sealed record NameKind(string Word, StringComparer Comparer, Holder[] LookedUpBy, Func<Content, IEnumerable<string>> NamesIn)
{
    public static readonly NameKind[] All =
    [
        new("text", StringComparer.Ordinal,
            [
                .. Taken(typeof(Language), nameof(Language.GetContent)),
                .. Taken(typeof(ZLocalizationManager), nameof(ZLocalizationManager.Translate)),
            ],
            content => new GameData(content.Folder).Texts.SelectMany(sheet => sheet.Rows).Select(row => row["key"])),
        new("sprite", StringComparer.OrdinalIgnoreCase,
            [
                .. Taken(typeof(WidgetAtlas), nameof(WidgetAtlas.GetSprite)),
                .. Taken(typeof(SpriteAtlas), nameof(SpriteAtlas.GetSprite)),
            ],
            content => Readable<AtlasKind>(content).SelectMany(content.SpritesOf)),
        new("clip", StringComparer.OrdinalIgnoreCase,
            [
                .. Taken(typeof(ClipPlayer), "get_Item"),
                .. Taken(typeof(Animator), nameof(Animator.Play)),
                .. Taken(typeof(Animator), nameof(Animator.CrossFade)),
                .. Taken(typeof(SkeletonState), nameof(SkeletonState.SetAnimation)),
            ],
            ClipNames),
        new("sound", StringComparer.OrdinalIgnoreCase,
            [
                .. Taken(typeof(AudioFacade), nameof(AudioFacade.PlayOnce)),
                .. Taken(typeof(AudioFacade), nameof(AudioFacade.PlayOnce3D)),
                .. Taken(typeof(AudioFacade), nameof(AudioFacade.PlayLong)),
            ],
            content => content.Sources.Where(source => source.Kind is SoundKind or RecipeKind)
                .Select(source => Path.GetFileName(source.Path))),
    ];

    /// <summary>Returns the first string parameter of each overload.</summary>
    private static IEnumerable<Holder> Taken(Type type, string name) =>
        from method in type.GetMethods()
        where method.Name == name
        from parameter in method.GetParameters().Where(parameter => parameter.ParameterType == typeof(string)).Take(1)
        select Holder.Argument(method, parameter.Position + (method.IsStatic ? 0 : 1));

    /// <summary>Returns the names of clip files, of the clips in skeletons, and of the states of animators.</summary>
    private static IEnumerable<string> ClipNames(Content content) =>
    [
        .. Readable<ClipKind>(content).Select(clip => Path.GetFileName(clip.Path)),
        .. Readable<SkeletonKind>(content).SelectMany(skeleton => content.Read(skeleton)["clips"]?.Members ?? []).Select(clip => clip.Key),
        .. Readable<DataKind>(content).SelectMany(data => content.Read(data)["states"]?.Items ?? [])
            .Select(state => state["name"]?.Text ?? "")
            .SelectMany(state => new[] { state, $"Base Layer.{state}" }),
    ];

    private static IEnumerable<Source> Readable<TKind>(Content content) =>
        content.Sources.Where(source => source.Kind is TKind && content.TryRead(source) != null);
}
