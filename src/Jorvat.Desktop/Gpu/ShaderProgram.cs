/*
 * Compiles and links two shaders into one program and points its samplers at their texture units.
 * Uniforms are set by name, and their locations are looked up once and then remembered. Set writes
 * to whichever program is in use, so Use must come before it.
 */
using System.Text;

namespace Jorvat.Desktop.Gpu;

/// <summary>A vertex and a fragment shader. Its samplers find their textures by the names of the <see cref="TextureUnit"/>s.</summary>
sealed unsafe class ShaderProgram : IDisposable
{
    const int LogBytes = 4096;

    readonly uint id = Gl.CreateProgram();
    readonly Dictionary<string, int> locations = [];

    /// <param name="name">Tells in an error which one it is.</param>
    public ShaderProgram(string name, string vertexSource, string fragmentSource)
    {
        // Compile does not check its own result: a shader that failed makes the link fail, and the
        // exception then carries both logs.
        uint vertexShader = Compile(Gl.VertexShader, vertexSource),
            fragmentShader = Compile(Gl.FragmentShader, fragmentSource);
        Gl.LinkProgram(id);
        int isLinked;
        Gl.GetProgramiv(id, Gl.LinkStatus, &isLinked);
        if (isLinked == 0)
            throw new InvalidOperationException(
                $"The shader \"{name}\" does not compile. {LogOf(vertexShader)}{LogOf(fragmentShader)}"
            );
        // OpenGL keeps an attached shader until its program is deleted, so this only gives up the
        // handles.
        Gl.DeleteShader(vertexShader);
        Gl.DeleteShader(fragmentShader);

        Use();
        // Mask, for example, sets "uMask" to 1. A sampler that the shader lacks has location -1,
        // which OpenGL ignores.
        foreach (var unit in Enum.GetValues<TextureUnit>())
            Gl.Uniform1i(Location($"u{unit}"), (int)unit);
    }

    public void Use() => Gl.UseProgram(id);

    public void Set(string name, Vector4 value) => Gl.Uniform4fv(Location(name), 1, &value);

    /// <summary>
    /// Sent untransposed: the rows in memory become GLSL's columns, so M * v there equals v * M
    /// here.
    /// </summary>
    public void Set(string name, Matrix4x4 value) => Gl.UniformMatrix4fv(Location(name), 1, 0, &value);

    public void Dispose() => Gl.DeleteProgram(id);

    static string LogOf(uint shader)
    {
        var log = stackalloc byte[LogBytes];
        int length;
        Gl.GetShaderInfoLog(shader, LogBytes, &length, log);
        return Encoding.UTF8.GetString(log, length);
    }

    uint Compile(uint kind, string source)
    {
        var shader = Gl.CreateShader(kind);
        var text = Encoding.UTF8.GetBytes(source);
        var length = text.Length;
        fixed (byte* start = text)
            Gl.ShaderSource(shader, 1, &start, &length);
        Gl.CompileShader(shader);
        Gl.AttachShader(id, shader);
        return shader;
    }

    int Location(string name)
    {
        if (locations.TryGetValue(name, out var location))
            return location;
        // OpenGL expects the name to end in a zero byte.
        fixed (byte* text = Encoding.UTF8.GetBytes(name + '\0'))
            return locations[name] = Gl.GetUniformLocation(id, text);
    }
}
