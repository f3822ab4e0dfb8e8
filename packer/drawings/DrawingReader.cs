/*
 * Turns the bytes of a drawing into pictures with straight alpha, whose rows run from the bottom
 * up. Read sends SVG files through Parse and Render, once for the whole and once more for each
 * part, and other images through ReadImage; both paths end in ToStraight. Notes and data-pivot
 * count in units of the drawing from the upper left, whereas a Picture counts in pixels from the
 * lower left, and Render converts between them. PartNames and Joints need only the parsed XML and
 * skip the rendering.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;
using SkiaSharp;
using Svg.Skia;

namespace Cinderhold.Packer;

/// <summary>
/// Renders drawings to pixels. The first comment of an SVG file may contain its borders and its pivot: "Nine-slice: 40 on each
/// side", "Nine-slice: left and right 56, top and bottom 40", "Pivot 128 256" (from the upper left, in units of the drawing).
/// Groups with the attribute data-pivot are also rendered as separate pictures.
/// </summary>
public static partial class DrawingReader
{
    /// <summary>
    /// The version of the rendering. Increase it when the same drawing gives other pixels, so that all drawings are rendered again.
    /// </summary>
    public const string Recipe = "3";

    // Screens have a layout of 1080 x 1920, which the largest windows show 1.125 times as large. Small drawings are often scaled up
    // further.
    private const float LargeScale = 1.125f, SmallScale = 1.5f;
    /// <summary>
    /// The longest side, in units of the drawing, up to which SmallScale applies.
    /// </summary>
    private const int Large = 512;

    /// <summary>Returns the whole drawing, followed by its parts.</summary>
    public static List<Picture> Read(string file, byte[] bytes)
    {
        string name = Path.GetFileNameWithoutExtension(file);
        if (!file.EndsWith(".svg", StringComparison.OrdinalIgnoreCase)) return [ReadImage(file, name, bytes)];
        var drawing = Parse(file, bytes);
        var pictures = new List<Picture> { Render(file, name, drawing, null) };
        // Parts come after the whole drawing, and callers rely on index 0 being the whole.
        pictures.AddRange(PartsOf(drawing).Select(part => Render(file, part.Id, drawing, part.Element)));
        return pictures;
    }

    public static IEnumerable<string> PartNames(string file, byte[] bytes) =>
        file.EndsWith(".svg", StringComparison.OrdinalIgnoreCase) ? PartsOf(Parse(file, bytes)).Select(part => part.Id) : [];

    /// <summary>Returns the pivot of the drawing and those of its parts, measured from the upper left corner.</summary>
    public static (Vector2 Foot, List<(string Name, Vector2 Joint)> Parts) Joints(string file, byte[] bytes)
    {
        var drawing = Parse(file, bytes);
        string note = drawing.DescendantNodes().OfType<XComment>().FirstOrDefault()?.Value ?? "";
        // Without a pivot note the center is used, from the size attributes of the root. Unlike
        // Picture.Pivot, these points stay in units of the drawing, with y pointing down.
        var foot = PivotNote().Match(note) is { Success: true } match ? new Vector2(Number(match, 1), Number(match, 2))
            : new Vector2((float?)drawing.Root!.Attribute("width") ?? 0, (float?)drawing.Root.Attribute("height") ?? 0) / 2;
        return (foot, PartsOf(drawing).Select(part => (part.Id, Pair(part.Element.Attribute("data-pivot")!.Value))).ToList());
    }

    /// <summary>
    /// Turns a syntax error into a fault that names the file and the line.
    /// </summary>
    private static XDocument Parse(string file, byte[] bytes)
    {
        try
        {
            return XDocument.Load(new MemoryStream(bytes), LoadOptions.SetLineInfo);
        }
        catch (XmlException exception)
        {
            throw new FaultException(new(file, exception.LineNumber), exception.Message);
        }
    }

    /// <summary>
    /// Only direct children of the root count, and they need both attributes; a data-pivot on a
    /// nested group makes no part.
    /// </summary>
    private static IEnumerable<(string Id, XElement Element)> PartsOf(XDocument drawing) =>
        drawing.Root!.Elements().Where(element => element.Attribute("data-pivot") != null && element.Attribute("id") != null)
            .Select(element => (element.Attribute("id")!.Value, element));

    private static Picture Render(string file, string name, XDocument drawing, XElement? part)
    {
        string note = drawing.DescendantNodes().OfType<XComment>().FirstOrDefault()?.Value ?? "";
        if (part != null)
        {
            // Removes only the other parts, since definitions and unnamed elements belong to every part.
            drawing = new XDocument(drawing);
            // The removal happens in a copy, so the document is still complete for the next part.
            // ToList finishes the search first, as removing elements would disturb a running
            // query.
            foreach (var (id, element) in PartsOf(drawing).ToList())
                if (id != name) element.Remove();
        }
        using var svg = new SKSvg();
        using var text = new MemoryStream(Encoding.UTF8.GetBytes(drawing.ToString(SaveOptions.DisableFormatting)));
        if (svg.Load(text) is not { } picture || picture.CullRect.IsEmpty) throw new FaultException(new(file, 0), "there is nothing drawn");

        var size = picture.CullRect;
        // A longest side of 512 gives 768 pixels, while one of 513 gives 577.125, rounded up to
        // 578. Rounding up keeps a partly covered last row or column.
        float scale = Math.Max(size.Width, size.Height) > Large ? LargeScale : SmallScale;
        int width = (int)MathF.Ceiling(size.Width * scale), height = (int)MathF.Ceiling(size.Height * scale);
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Clear();
            // The scale is set before the translation, so the translation counts in units of the
            // drawing and moves the upper left corner of its bounds to pixel 0, 0.
            canvas.Scale(scale);
            canvas.Translate(-size.Left, -size.Top);
            canvas.DrawPicture(picture);
        }

        var pixels = ToStraight(bitmap);
        // A part has its own pivot, while the whole drawing takes the one from the note or else
        // its center.
        var pivot = part != null ? Pair(part.Attribute("data-pivot")!.Value)
            : PivotNote().Match(note) is { Success: true } match ? new Vector2(Number(match, 1), Number(match, 2))
            : new Vector2(size.Width / 2, size.Height / 2);
        // Subtracting from the height turns y upward. With scale 1.5, "Pivot 128 256" in a drawing
        // of 256 x 256 becomes 192, 0 in a picture 384 pixels high: the middle of the lower edge.
        var whole = new Picture(name, width, height, pixels, scale, new Vector2(pivot.X * scale, height - pivot.Y * scale), BorderOf(note) * scale);
        return part == null ? whole : Crop(whole);
    }

    private static Picture ReadImage(string file, string name, byte[] bytes)
    {
        var info = SKBitmap.DecodeBounds(bytes).WithColorType(SKColorType.Rgba8888).WithAlphaType(SKAlphaType.Premul);
        // A width of 0 means that the data was not recognized as an image, so decoding is not
        // tried.
        using var bitmap = info.Width > 0 ? SKBitmap.Decode(bytes, info) : null;
        if (bitmap == null) throw new FaultException(new(file, 0), "this is no image that can be read");
        return new Picture(name, bitmap.Width, bitmap.Height, ToStraight(bitmap), 1, new Vector2(bitmap.Width / 2f, bitmap.Height / 2f), default);
    }

    /// <summary>
    /// The order is left, bottom, right, top, so "left and right 56, top and bottom 40" gives 56,
    /// 40, 56, 40. Without a note the borders are 0.
    /// </summary>
    private static Vector4 BorderOf(string note)
    {
        if (EvenNote().Match(note) is { Success: true } even) return new Vector4(Number(even, 1));
        if (SidesNote().Match(note) is { Success: true } sides) return new Vector4(Number(sides, 1), Number(sides, 2), Number(sides, 1), Number(sides, 2));
        return default;
    }

    /// <summary>
    /// Returns the pixels from the lowest row up, without premultiplied alpha. Transparent pixels beside an edge get its color,
    /// since scaling would otherwise show a dark seam.
    /// </summary>
    private static byte[] ToStraight(SKBitmap bitmap)
    {
        int width = bitmap.Width, height = bitmap.Height;
        var straight = new byte[width * height * 4];
        var source = bitmap.GetPixelSpan();
        for (int y = 0; y < height; y++)
        {
            // RowBytes is the distance between rows in the bitmap, which may exceed width * 4; the
            // result has no such padding.
            var from = source.Slice(y * bitmap.RowBytes, width * 4);
            var to = straight.AsSpan((height - 1 - y) * width * 4, width * 4);
            for (int x = 0; x < from.Length; x += 4)
            {
                int alpha = from[x + 3];
                // Transparent pixels must remain 0 in all four bytes, since Spread recognizes them
                // by that.
                if (alpha == 0) continue;
                // Divides by alpha, rounded to nearest: 64 at alpha 128 becomes (16320 + 64) / 128
                // = 128. The limit keeps a result above 255 from wrapping around in the byte.
                for (int i = 0; i < 3; i++) to[x + i] = (byte)Math.Min(255, (from[x + i] * 255 + alpha / 2) / alpha);
                to[x + 3] = (byte)alpha;
            }
        }
        Spread(straight, width, height);
        return straight;
    }

    /// <summary>
    /// Gives empty pixels the color of a neighbor but leaves their alpha at 0. Two rounds reach two
    /// pixels far, because those filled in the first are sources in the second.
    /// </summary>
    private static void Spread(byte[] pixels, int width, int height)
    {
        var colors = MemoryMarshal.Cast<byte, uint>(pixels.AsSpan());
        var edge = new List<(int At, uint Color)>();
        for (int round = 0; round < 2; round++)
        {
            edge.Clear();
            for (int y = 0; y < height; y++)
                for (int x = 0; x < width; x++)
                {
                    int at = y * width + x;
                    if (colors[at] != 0) continue;
                    // The first neighbor that is not 0 wins: left, right, the row below, the row
                    // above.
                    uint near = (x > 0 ? colors[at - 1] : 0) is > 0 and var left ? left : (x + 1 < width ? colors[at + 1] : 0) is > 0 and var right ? right
                        : (y > 0 ? colors[at - width] : 0) is > 0 and var below ? below : y + 1 < height ? colors[at + width] : 0;
                    // The mask clears alpha, which is the highest byte in little-endian order.
                    if (near != 0) edge.Add((at, near & 0xFFFFFF));
                }
            // Colors are written after the search, since otherwise a color would run on along the
            // row within a single round.
            foreach (var (at, color) in edge) colors[at] = color;
        }
    }

    /// <summary>
    /// Cuts a part down to the pixels with alpha above 0, so colors added by Spread do not widen
    /// it. The bounds right and high are exclusive.
    /// </summary>
    private static Picture Crop(Picture picture)
    {
        int left = picture.Width, right = 0, low = picture.Height, high = 0;
        for (int y = 0; y < picture.Height; y++)
            for (int x = 0; x < picture.Width; x++)
            {
                if (picture.Pixels[(y * picture.Width + x) * 4 + 3] == 0) continue;
                left = Math.Min(left, x);
                right = Math.Max(right, x + 1);
                low = Math.Min(low, y);
                high = Math.Max(high, y + 1);
            }
        // If nothing is visible, right stays 0 and the result is a single transparent pixel, as a
        // texture needs some size.
        int width = Math.Max(1, right - left), height = Math.Max(1, high - low);
        var pixels = new byte[width * height * 4];
        if (right > left)
            for (int y = 0; y < height; y++) picture.Pixels.AsSpan(((low + y) * picture.Width + left) * 4, width * 4).CopyTo(pixels.AsSpan(y * width * 4));
        // The pivot moves with the corner: 50, 80 becomes 20, 20 when 30 columns and 60 rows are
        // cut off. It may lie outside the cropped picture.
        return picture with { Width = width, Height = height, Pixels = pixels, Pivot = picture.Pivot - new Vector2(left, low) };
    }

    /// <summary>
    /// Reads "12 34" or "12,34", with a point as decimal separator whatever the system's language.
    /// The text must contain at least two numbers.
    /// </summary>
    private static Vector2 Pair(string text)
    {
        var numbers = text.Split((char[])[' ', ','], StringSplitOptions.RemoveEmptyEntries);
        return new(float.Parse(numbers[0], CultureInfo.InvariantCulture), float.Parse(numbers[1], CultureInfo.InvariantCulture));
    }

    private static float Number(Match match, int group) => float.Parse(match.Groups[group].Value, CultureInfo.InvariantCulture);

    [GeneratedRegex(@"Nine-slice: (\d+) on each side", RegexOptions.IgnoreCase)]
    private static partial Regex EvenNote();

    [GeneratedRegex(@"Nine-slice: left and right (\d+), top and bottom (\d+)", RegexOptions.IgnoreCase)]
    private static partial Regex SidesNote();

    /// <summary>
    /// Accepts whole numbers only; "Pivot 12.5 30" does not match, and the center is used instead.
    /// </summary>
    [GeneratedRegex(@"Pivot (\d+)[ ,]+(\d+)", RegexOptions.IgnoreCase)]
    private static partial Regex PivotNote();
}
