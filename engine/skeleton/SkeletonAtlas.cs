using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>
/// The positions of a figure's parts in a texture. They are read from a text with a line for each part, such as <c>head 12 40 96 80
/// 48 10</c>: its name, its x, y, width and height in pixels from the lower left corner of the texture, and its joint from the
/// part's own lower left corner.
/// </summary>
public sealed class SkeletonAtlas : EngineObject
{
    private readonly Dictionary<string, Sprite> _sprites = new(StringComparer.OrdinalIgnoreCase);

    /// <exception cref="InvalidDataException">A line is malformed; the message quotes it.</exception>
    public SkeletonAtlas(TextAsset places, Texture2D texture, Material material)
    {
        (Name, Material) = (places.Name, material);
        int number = 0;
        foreach (var line in places.Text.Split('\n'))
        {
            number++;
            var words = line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0) continue;
            var numbers = new float[6];
            bool fits = words.Length == 7;
            for (int i = 0; fits && i < numbers.Length; i++)
                fits = float.TryParse(words[i + 1], NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[i]);
            var rect = new Rect(numbers[0], numbers[1], numbers[2], numbers[3]);
            if (!fits || rect.Width <= 0 || rect.Height <= 0 || rect.X < 0 || rect.Y < 0 || rect.XMax > texture.Width || rect.YMax > texture.Height)
                throw new InvalidDataException(
                    $"{places.Name}, line {number}: expected a name and 6 numbers within a texture of {texture.Width} x {texture.Height}, got '{line.Trim()}'");
            _sprites[words[0]] = new Sprite(texture, rect, new Vector2(numbers[4], numbers[5]) / rect.Size) { Name = words[0] };
        }
    }

    public Material Material { get; }

    public Sprite? GetSprite(string part) => _sprites.GetValueOrDefault(part);
}
