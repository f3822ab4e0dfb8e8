/*
 * Turns a material description into a packed record: shader name, render queue, keywords, then the
 * shader's properties. Pack writes these in a fixed order, each list behind its count, and passes
 * each property to the local WriteValue, which tells textures from numbers. A fault in one
 * property is collected in the list, and the next property is still tried.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Cinderhold.Engine;

namespace Cinderhold.Packer;

/// <summary>
/// <c>{ "shader": "Engine/Sprite", "renderQueue": 1100, "keywords": ["OUTLINE_ON"], "_Color": "#FF8A2B", "_MainTex": "art/town/road", "_Speed": 2 }</c>
/// </summary>
public sealed class MaterialKind : IAssetKind
{
    public IReadOnlyList<string> Endings => [".material.json"];
    public string PackedEnding => ".mat";

    public string? Offer(Source source, Type type, string name, Content content) => name == "" && type.IsAssignableFrom(typeof(Material)) ? "" : null;

    public void Pack(Source source, Content content, PackedFileBuilder to, List<Fault> faults)
    {
        var node = content.Read(source);
        var data = to.Add(nameof(Material), Path.GetFileName(source.Path));
        var shader = node["shader"];
        if (shader == null) faults.Add(node.Fault("a material needs a \"shader\""));
        else if (!content.HasShader(shader.Text)) faults.Add(shader.Fault($"there is no shader {shader}"));
        data.WriteString(shader?.Text ?? "");
        // Without a "renderQueue", -1 is written; a given number is cut to its whole part.
        data.WriteSigned(node["renderQueue"] is { } queue ? (long)queue.Number : -1);
        var keywords = node["keywords"]?.List ?? [];
        data.WriteCount(keywords.Count);
        foreach (var keyword in keywords) data.WriteString(keyword.Text);

        var properties = node.Members.Where(member => member.Key is not ("shader" or "renderQueue" or "keywords")).ToList();
        foreach (var (key, value) in properties)
            if (!key.StartsWith('_')) faults.Add(value.Fault($"a material has no '{key}'; the shader's properties begin with _"));
        // The count includes properties whose key was reported just above, because the loop below
        // writes them too.
        data.WriteCount(properties.Count);
        foreach (var (key, value) in properties)
        {
            data.WriteString(key);
            try
            {
                WriteValue(value);
            }
            catch (FaultException exception)
            {
                faults.Add(exception.Fault);
            }
        }

        void WriteValue(Node value)
        {
            // A text without # names a texture and becomes byte 0, file and name. "#FF8A2B" is a
            // color and goes on to the numbers below.
            if (value.Kind == NodeKind.Text && !value.Text.StartsWith('#'))
            {
                var (file, name) = content.Refer(value, typeof(Texture));
                data.WriteByte(0);
                data.WriteString(file);
                data.WriteString(name);
                return;
            }
            // Anything else becomes byte 1 and four floats, with 0 for those that are missing: 2
            // gives 2, 0, 0, 0.
            var numbers = value.Kind == NodeKind.Number ? [(float)value.Number]
                : value.Kind == NodeKind.List ? value.Items.Select(item => (float)item.Number).ToArray()
                : ValueWriter.ReadColor(value).ToArray();
            data.WriteByte(1);
            for (int i = 0; i < 4; i++) data.WriteFloat(numbers.ElementAtOrDefault(i));
        }
    }
}
