using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Numerics;
using System.Text;

namespace Cinderhold.Engine;

/// <summary>The readers for the assets in a packed file, by the name of the asset's type.</summary>
internal static class AssetReaders
{
    /// <summary>
    /// This is 67,108,864 pixels, so 8192 x 8192 just passes. The limit on each side alone would
    /// still allow 16383 x 16383, about 268 million.
    /// </summary>
    private const int MostPixels = 1 << 26;

    /// <summary>
    /// MayRunAside is off unless an entry asks for it. The readers that set it work only on their
    /// own data and the new object, and follow no references to other assets; keep to that when
    /// marking another one.
    /// </summary>
    private sealed record Reader(Type Type, Func<AssetContext, EngineObject> Read, bool MayRunAside = false);

    private static readonly Dictionary<string, Reader> _readers = new()
    {
        [nameof(SceneObject)] = new(typeof(SceneObject), static context => new TemplateReader(context).Read()),
        [nameof(TextAsset)] = new(typeof(TextAsset), static context => new TextAsset(Rest(context).ToArray()), MayRunAside: true),
        [nameof(Texture2D)] = new(typeof(Texture2D), ReadTexture, MayRunAside: true),
        [nameof(RenderTexture)] = new(typeof(RenderTexture), ReadRenderTexture),
        [nameof(Sprite)] = new(typeof(Sprite), ReadSprite),
        [nameof(SpriteAtlas)] = new(typeof(SpriteAtlas), static context => new SpriteAtlas(context.File.GetAll<Sprite>())),
        [nameof(Shader)] = new(typeof(Shader), ReadShader),
        [nameof(ShaderVariants)] = new(typeof(ShaderVariants), ReadVariants),
        [nameof(Material)] = new(typeof(Material), ReadMaterial),
        [nameof(Mesh)] = new(typeof(Mesh), ReadMesh, MayRunAside: true),
        [nameof(AudioClip)] = new(typeof(AudioClip), static context => AudioClip.FromWav(context.Name, Rest(context).Span), MayRunAside: true),
        [nameof(Font)] = new(typeof(Font), ReadFont),
    };

    /// <summary>
    /// Names that lead to no usable class are kept as null, so they are not searched again. Readers
    /// on several threads may ask at once; at worst a name is then looked up twice with the same
    /// outcome.
    /// </summary>
    private static readonly ConcurrentDictionary<string, Type?> _types = new();

    public static bool MayRunAside(string type) => _readers.TryGetValue(type, out var reader) && reader.MayRunAside;

    /// <summary>
    /// Finds a type by name: the engine's own types by their bare name, all others by their full name with their assembly.
    /// </summary>
    public static Type TypeOf(string name) => FindType(name) ?? throw new InvalidDataException($"there is no class '{name}' for content");

    /// <summary>The name may come from a downloaded file, so only classes that content can consist of are found.</summary>
    public static Type? FindType(string name) => _readers.TryGetValue(name, out var reader) ? reader.Type : _types.GetOrAdd(name, static n =>
    {
        // Type.GetType returns null for a class it cannot find, but throws for a malformed name or
        // an assembly that cannot be loaded. Both end as null here, and TypeOf turns that into an
        // error with the name in it.
        try
        {
            return Type.GetType(n) is { } type && (typeof(EngineObject).IsAssignableFrom(type) || AuthoredType.IsRecord(type)) ? type : null;
        }
        catch (Exception exception) when (exception is IOException or ArgumentException or BadImageFormatException)
        {
            return null;
        }
    });

    /// <summary>The type of asset that a file with this extension contains. Used for files that cannot be read.</summary>
    public static Type TypeByExtension(string path) => Path.GetExtension(path).ToLowerInvariant() switch
    {
        ".prefab" => typeof(SceneObject),
        ".mat" => typeof(Material),
        ".shader" => typeof(Shader),
        ".tex" => typeof(Texture2D),
        ".spriteatlas" => typeof(SpriteAtlas),
        _ => typeof(TextAsset),
    };

    /// <summary>Whether a file with this extension may be plain text, without the lead of a packed file.</summary>
    public static bool MayBeText(string path) => TypeByExtension(path) == typeof(TextAsset) && !path.EndsWith(".asset", StringComparison.OrdinalIgnoreCase);

    public static EngineObject Read(string type, AssetContext context)
    {
        if (_readers.TryGetValue(type, out var reader)) return reader.Read(context);
        var asset = (EngineObject)AuthoredType.Of(TypeOf(type)).Make();
        // The asset is handed over before its members are read, so whoever receives it here must
        // not rely on their values yet.
        context.Started(asset);
        new ValueReader(context).ReadMembers(asset, asset.GetType().Name);
        return asset;
    }

    /// <summary>
    /// Takes all that is left of the entry, so it has to be the last read.
    /// </summary>
    private static ReadOnlyMemory<byte> Rest(AssetContext context) => context.Data.ReadBytes(context.Data.Left);

    private static Texture2D ReadTexture(AssetContext context)
    {
        var data = context.Data;
        int width = data.ReadBelow(1 << 14, "columns"), height = data.ReadBelow(1 << 14, "rows"), look = data.ReadByte();
        // This check must stay ahead of PixelRuns.Read: it bounds the pixel count, and so keeps
        // the int product passed there from overflowing.
        if ((long)width * height > MostPixels) throw data.Fault($"expected at most {MostPixels} pixels, got {width} x {height}");
        // The bits of look are 1 for mipmaps, 2 for repeat and 4 for point filtering, which wins
        // over the filter that mipmaps would choose. So 3 gives a repeating trilinear texture, and
        // 5 gives mipmaps with point filtering. The texture starts empty because Take brings the
        // size along with the pixels.
        var texture = new Texture2D(0, 0, mipmaps: (look & 1) != 0)
        {
            Wrap = (look & 2) != 0 ? TextureWrap.Repeat : TextureWrap.Clamp,
            Filter = (look & 4) != 0 ? TextureFilter.Point : (look & 1) != 0 ? TextureFilter.Trilinear : TextureFilter.Bilinear,
        };
        texture.Take(width, height, PixelRuns.Read(data, width * height));
        return texture;
    }

    private static RenderTexture ReadRenderTexture(AssetContext context)
    {
        var data = context.Data;
        int width = data.ReadBelow(RenderTexture.LongestAuthoredSide + 1, "columns"), height = data.ReadBelow(RenderTexture.LongestAuthoredSide + 1, "rows");
        bool depth = data.ReadByte() != 0, mipmaps = data.ReadByte() != 0;
        // The file stores the format as a number, and the bound is the count of formats. That fits
        // only while TextureFormat counts up from 0 without gaps, and reordering it would change
        // what existing files mean.
        var format = (TextureFormat)data.ReadBelow(Enum.GetValues<TextureFormat>().Length, "formats");
        return new RenderTexture(width, height, depth ? 24 : 0, format, mipmaps);
    }

    private static Sprite ReadSprite(AssetContext context)
    {
        var data = context.Data;
        var texture = (Texture2D)context.ReadReference(typeof(Texture2D))!;
        // C# evaluates arguments from left to right, so these eleven floats are read in their
        // stored order.
        return new Sprite(texture, new Rect(data.ReadFloat(), data.ReadFloat(), data.ReadFloat(), data.ReadFloat()),
            new Vector2(data.ReadFloat(), data.ReadFloat()), data.ReadFloat(),
            new Vector4(data.ReadFloat(), data.ReadFloat(), data.ReadFloat(), data.ReadFloat()));
    }

    private static Shader ReadShader(AssetContext context) =>
        Shader.Load(Encoding.UTF8.GetString(Rest(context).Span), context.Data.Place) ?? Shader.StandIn;

    private static ShaderVariants ReadVariants(AssetContext context)
    {
        var variants = new (Shader? Shader, string[] Keywords)[context.Data.ReadCount(2)];
        for (int i = 0; i < variants.Length; i++)
            variants[i] = (Shader.Find(context.Data.ReadString()), context.Data.ReadString().Split(' ', StringSplitOptions.RemoveEmptyEntries));
        return new ShaderVariants(variants.Where(variant => variant.Shader is not null).Select(variant => (variant.Shader!, variant.Keywords)).ToArray());
    }

    private static Material ReadMaterial(AssetContext context)
    {
        var data = context.Data;
        var material = new Material(data.ReadString()) { RenderQueue = (int)data.ReadSigned() };
        for (int left = data.ReadCount(); left > 0; left--) material.EnableKeyword(data.ReadString());
        for (int left = data.ReadCount(2); left > 0; left--)
        {
            string property = data.ReadString();
            // A zero byte announces a texture reference, any other value four floats.
            if (data.ReadByte() == 0) material.SetTexture(property, (Texture?)context.ReadReference(typeof(Texture)));
            else material.SetVector(property, new Vector4(data.ReadFloat(), data.ReadFloat(), data.ReadFloat(), data.ReadFloat()));
        }
        return material;
    }

    private static Mesh ReadMesh(AssetContext context)
    {
        var data = context.Data;
        var mesh = new Mesh();
        Fill(mesh.VertexStream, 12, () => new Vector3(data.ReadFloat(), data.ReadFloat(), data.ReadFloat()));
        Fill(mesh.UvStream, 8, () => new Vector2(data.ReadFloat(), data.ReadFloat()));
        Fill(mesh.Uv2Stream, 8, () => new Vector2(data.ReadFloat(), data.ReadFloat()));
        Fill(mesh.NormalStream, 12, () => new Vector3(data.ReadFloat(), data.ReadFloat(), data.ReadFloat()));
        Fill(mesh.TangentStream, 16, () => new Vector4(data.ReadFloat(), data.ReadFloat(), data.ReadFloat(), data.ReadFloat()));
        Fill(mesh.ColorStream, 4, () => new Color32(data.ReadByte(), data.ReadByte(), data.ReadByte(), data.ReadByte()));
        for (int part = 0, parts = data.ReadCount(); part < parts; part++)
        {
            var corners = new int[data.ReadCount()];
            // The corners are checked against the vertices filled above, so the vertex stream has
            // to be read first. With 4 vertices, only 0 to 3 are accepted.
            for (int i = 0; i < corners.Length; i++) corners[i] = data.ReadBelow(mesh.VertexCount, "vertices");
            mesh.SetTriangles(corners, part);
        }
        // Normals follow from the triangles, so a mesh stored without them gets them only after
        // all parts are set.
        if (mesh.Normals.IsEmpty) mesh.RecalculateNormals();
        return mesh;

        // The size is what one item takes in the file, in bytes: 12 for three floats, 4 for the
        // four bytes of a color. It must match what read consumes.
        void Fill<T>(MeshStream<T> stream, int size, Func<T> read) where T : unmanaged
        {
            var items = new T[data.ReadCount(size)];
            for (int i = 0; i < items.Length; i++) items[i] = read();
            stream.Set(items);
        }
    }

    private static Font ReadFont(AssetContext context)
    {
        string family = context.Data.ReadString();
        // With a family name, the font comes from the machine and the remaining bytes go unread.
        // Otherwise they are the font file itself.
        return family != "" ? Font.FromMachine(family) : Font.FromFile(Rest(context).ToArray(), 0, context.Data.Place);
    }
}
