/*
 * Compiles a vertex and a fragment text into one OpenGL program and sets its uniforms by name. Use
 * has to come before Set, because glUniform calls write to whichever program is current, not to
 * the one whose id is held here. Both return the shader, so calls can be chained.
 */
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Diorama;

/// <summary>A program of the graphics card whose values are set by name.</summary>
internal sealed class Shader : IDisposable
{
    private readonly GL gl;
    private readonly uint id;
    private readonly Dictionary<string, int> places = [];

    public Shader(GL gl, string name, string vertex, string fragment)
    {
        this.gl = gl;
        id = gl.CreateProgram();
        Attach(ShaderType.VertexShader, vertex);
        Attach(ShaderType.FragmentShader, fragment);
        gl.LinkProgram(id);
        if (gl.GetProgram(id, ProgramPropertyARB.LinkStatus) == 0) throw new ShaderException($"{name}: {gl.GetProgramInfoLog(id)}");

        void Attach(ShaderType type, string source)
        {
            uint shader = gl.CreateShader(type);
            gl.ShaderSource(shader, source);
            gl.CompileShader(shader);
            if (gl.GetShader(shader, ShaderParameterName.CompileStatus) == 0) throw new ShaderException($"{name}: {gl.GetShaderInfoLog(shader).Trim()}");
            gl.AttachShader(id, shader);
            // Only marks it for deletion: while attached it lives on, and goes with the program.
            gl.DeleteShader(shader);
        }
    }

    public Shader Use() { gl.UseProgram(id); return this; }
    public Shader Set(string name, int value) { gl.Uniform1(Place(name), value); return this; }
    public Shader Set(string name, float value) { gl.Uniform1(Place(name), value); return this; }
    public Shader Set(string name, Vector2 value) { gl.Uniform2(Place(name), value); return this; }
    public Shader Set(string name, Vector3 value) { gl.Uniform3(Place(name), value); return this; }
    public Shader Set(string name, Vector4 value) { gl.Uniform4(Place(name), value); return this; }

    public Shader Set(string name, ReadOnlySpan<float> values)
    {
        gl.Uniform1(Place(name), values);
        return this;
    }

    public Shader Set(string name, ReadOnlySpan<Vector4> values)
    {
        // Three vectors become twelve floats in a row, as a vec4 array expects.
        gl.Uniform4(Place(name), MemoryMarshal.Cast<Vector4, float>(values));
        return this;
    }

    public Shader Set(string name, in Matrix4x4 value)
    {
        // Passes all sixteen floats from M11 on, untransposed: rows here become columns in GLSL,
        // so v * M turns into M * v.
        gl.UniformMatrix4(Place(name), 1, false, in value.M11);
        return this;
    }

    public Shader Set(string name, int unit, uint texture, TextureTarget kind = TextureTarget.Texture2D)
    {
        // The sampler receives the unit's number, not the texture's id. This unit stays active
        // afterwards.
        gl.ActiveTexture(TextureUnit.Texture0 + unit);
        gl.BindTexture(kind, texture);
        return Set(name, unit);
    }

    public void Dispose() => gl.DeleteProgram(id);

    private int Place(string name)
    {
        // A new name gets an entry that is filled through the reference. Names the program lacks
        // keep -1, which glUniform ignores.
        ref int place = ref CollectionsMarshal.GetValueRefOrAddDefault(places, name, out bool known);
        return known ? place : place = gl.GetUniformLocation(id, name);
    }
}

internal sealed class ShaderException(string message) : Exception(message);
