using System;
using System.Collections.Generic;
using System.Numerics;
using System.Text;
using Cinderhold.Engine;
using static Cinderhold.Desktop.Gl;

namespace Cinderhold.Desktop;

/// <summary>A compiled pass of a shader with a set of keywords.</summary>
internal sealed unsafe class GlProgram
{
    private const string TexelSize = "_TexelSize";

    /// <param name="Texture">For a uniform that contains a texture's size: the property of that texture.</param>
    /// <param name="Unit">For a texture: its texture unit.</param>
    private readonly record struct Uniform(int Place, ShaderProperty Property, uint Type, int Count, ShaderProperty? Texture, int Unit);

    private static readonly ShaderProperty _objectToWorld = "_ObjectToWorld";

    private readonly List<Uniform> _uniforms = [];
    private readonly float[] _room = new float[4];

    public uint Id { get; }

    /// <summary>The attributes with instance data: location, property and number of components.</summary>
    public List<(uint Place, ShaderProperty Property, int Size)> InstanceData { get; } = [];

    /// <exception cref="FormatException">The source does not compile. The message contains the line.</exception>
    public GlProgram(Shader shader, int pass, IEnumerable<string> switches)
    {
        var defines = new StringBuilder($"#version 330 core\n#define PASS {pass}\n");
        foreach (var name in switches) defines.Append("#define ").Append(name).Append('\n');
        Id = glCreateProgram();
        uint vertex = Compile(shader, GL_VERTEX_SHADER, defines + "#define VERTEX\n");
        uint fragment = Compile(shader, GL_FRAGMENT_SHADER, defines + "#define FRAGMENT\n");
        glAttachShader(Id, vertex);
        glAttachShader(Id, fragment);
        glLinkProgram(Id);
        glDeleteShader(vertex);
        glDeleteShader(fragment);
        glGetProgramiv(Id, GL_LINK_STATUS, out int linked);
        if (linked == 0) throw Fault(shader, Id, linking: true);
        FindUniforms();
        FindInstanceData();
    }

    /// <summary>Sets all uniforms from the call, its property block, its material and the global properties.</summary>
    public void Apply(GlGraphics device, in DrawCall call)
    {
        foreach (var uniform in _uniforms)
        {
            if (uniform.Unit >= 0)
            {
                device.BindTexture(TextureOf(uniform.Property, call), uniform.Unit);
                continue;
            }
            if (uniform.Property == _objectToWorld)
            {
                fixed (Matrix4x4* matrix = &call.ObjectToWorld) glUniformMatrix4fv(uniform.Place, 1, false, matrix);
                continue;
            }
            if (uniform.Texture is { } texture)
            {
                var read = TextureOf(texture, call);
                Vector4 size = read == null ? Vector4.One : new(1f / read.Width, 1f / read.Height, read.Width, read.Height);
                glUniform4fv(uniform.Place, 1, &size);
                continue;
            }
            var value = call.Find(uniform.Property);
            var vector = value.Vector;
            switch (value.Reference)
            {
                case float[] numbers when uniform.Type == GL_FLOAT:
                    fixed (float* data = numbers) glUniform1fv(uniform.Place, Math.Min(numbers.Length, uniform.Count), data);
                    break;
                case Vector4[] vectors when uniform.Type == GL_FLOAT_VEC4:
                    fixed (Vector4* data = vectors) glUniform4fv(uniform.Place, Math.Min(vectors.Length, uniform.Count), data);
                    break;
                case Matrix4x4[] matrices when uniform.Type == GL_FLOAT_MAT4:
                    fixed (Matrix4x4* data = matrices) glUniformMatrix4fv(uniform.Place, Math.Min(matrices.Length, uniform.Count), false, data);
                    break;
                case null when uniform.Count == 1: SetVector(uniform, &vector); break;
            }
        }
    }

    private static void SetVector(Uniform uniform, Vector4* value)
    {
        switch (uniform.Type)
        {
            case GL_FLOAT: glUniform1fv(uniform.Place, 1, value); break;
            case GL_FLOAT_VEC2: glUniform2fv(uniform.Place, 1, value); break;
            case GL_FLOAT_VEC3: glUniform3fv(uniform.Place, 1, value); break;
            case GL_FLOAT_VEC4: glUniform4fv(uniform.Place, 1, value); break;
            case GL_INT: glUniform1i(uniform.Place, (int)value->X); break;
        }
    }

    private static Texture? TextureOf(ShaderProperty property, in DrawCall call) =>
        call.Look.Texture is not null && property == ShaderProperty.MainTexture ? call.Look.Texture : call.Find(property).Reference as Texture;

    private void FindUniforms()
    {
        glUseProgram(Id);
        glGetProgramiv(Id, GL_ACTIVE_UNIFORMS, out int count);
        byte* letters = stackalloc byte[256];
        int units = 0;
        for (uint i = 0; i < count; i++)
        {
            glGetActiveUniform(Id, i, 256, out int length, out int size, out uint type, letters);
            int place = glGetUniformLocation(Id, letters);
            if (place < 0) continue;
            string name = Encoding.ASCII.GetString(letters, length);
            if (name.EndsWith("[0]")) name = name[..^3];
            ShaderProperty? texture = name.EndsWith(TexelSize) ? name[..^TexelSize.Length] : default(ShaderProperty?);
            int unit = type == GL_SAMPLER_2D ? units++ : -1;
            if (unit >= 0) glUniform1i(place, unit);
            _uniforms.Add(new Uniform(place, name, type, size, texture, unit));
        }
    }

    private void FindInstanceData()
    {
        glGetProgramiv(Id, GL_ACTIVE_ATTRIBUTES, out int count);
        byte* letters = stackalloc byte[256];
        for (uint i = 0; i < count; i++)
        {
            glGetActiveAttrib(Id, i, 256, out int length, out _, out uint type, letters);
            int place = glGetAttribLocation(Id, letters);
            if (place < VertexPlace.FirstInstanced) continue;
            InstanceData.Add(((uint)place, Encoding.ASCII.GetString(letters, length), type == GL_FLOAT ? 1 : type == GL_FLOAT_MAT4 ? 16 : 4));
        }
    }

    private static uint Compile(Shader shader, uint kind, string start)
    {
        uint id = glCreateShader(kind);
        // The line number is reset before the shader's own source, so that the lines in error messages are correct.
        fixed (byte* text = Encoding.UTF8.GetBytes(start + shader.Preamble + "\n#line 1\n" + shader.Source))
        {
            byte* only = text;
            int length = Encoding.UTF8.GetByteCount(start + shader.Preamble + "\n#line 1\n" + shader.Source);
            glShaderSource(id, 1, &only, &length);
        }
        glCompileShader(id);
        glGetShaderiv(id, GL_COMPILE_STATUS, out int compiled);
        return compiled != 0 ? id : throw Fault(shader, id, linking: false);
    }

    private static FormatException Fault(Shader shader, uint id, bool linking)
    {
        byte* letters = stackalloc byte[2048];
        int length;
        if (linking) glGetProgramInfoLog(id, 2048, out length, letters);
        else glGetShaderInfoLog(id, 2048, out length, letters);
        string message = Encoding.UTF8.GetString(letters, length).Trim().Split('\n')[0];
        return new FormatException($"shader '{shader.Name}', {message}");
    }
}
