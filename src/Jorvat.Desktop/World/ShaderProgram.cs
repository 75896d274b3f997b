/*
 * Builds the vertex and fragment stages from one source, told apart by VERTEX and by whether
 * "passed" means out or in. The constructor also ties samplers and the Frame block to their fixed
 * places, which the program then remembers. Set writes to whichever program is current, so Use has
 * to come before it.
 */
using Jorvat.Desktop.Gpu;
using Rlgl = Raylib_cs.Rlgl;

namespace Jorvat.Desktop.World;

/// <summary>One file of the Shaders folder, compiled with one set of options.</summary>
sealed unsafe class ShaderProgram : IDisposable
{
    const uint NoSuchBlock = uint.MaxValue;

    readonly Raylib_cs.Shader shader;
    readonly Dictionary<string, int> locations = [];

    public ShaderProgram(string file, ShaderOptions options)
    {
        var defines = Enum.GetValues<ShaderOptions>()
            .Where(option => (options & option) != 0)
            .Select(option => $"#define {option}\n");
        string body = string.Concat(defines) + Source("common") + Source(file);
        shader = Raylib_cs.Raylib.LoadShaderFromMemory(
            "#version 330\n#define VERTEX\n#define passed out\n" + body,
            "#version 330\n#define passed in\n" + body
        );
        // On failure raylib may hand back its default shader instead of 0, so both are checked.
        if (shader.Id == 0 || shader.Id == Rlgl.GetShaderIdDefault())
            throw new InvalidOperationException($"The shader \"{file}\" ({options}) does not compile.");

        Gl.UseProgram(shader.Id);
        // Samplers are found by the name of their unit: TextureUnit.Mask belongs to "uMask".
        foreach (var unit in Enum.GetValues<TextureUnit>())
            Gl.Uniform1i(Location($"u{unit}"), (int)unit);
        // A u8 literal is followed by a zero byte, which OpenGL needs at the end of a name.
        fixed (byte* name = "Frame"u8)
        {
            if (Gl.GetUniformBlockIndex(shader.Id, name) is var block and not NoSuchBlock)
                Gl.UniformBlockBinding(shader.Id, block, FrameUniforms.Binding);
        }
    }

    public void Use() => Gl.UseProgram(shader.Id);

    public void Set(string name, Vector4 value) => Gl.Uniform4fv(Location(name), 1, &value);

    public void Set(string name, Matrix4x4 value) => Gl.UniformMatrix4fv(Location(name), 1, 0, &value);

    public void Dispose() => Raylib_cs.Raylib.UnloadShader(shader);

    static string Source(string file)
    {
        using var reader = new StreamReader(typeof(ShaderProgram).Assembly.GetManifestResourceStream($"{file}.glsl")!);
        return reader.ReadToEnd();
    }

    /// <summary>
    /// A name the program lacks is remembered as -1, and OpenGL ignores writes to that location.
    /// </summary>
    int Location(string name) =>
        locations.TryGetValue(name, out int location)
            ? location
            : locations[name] = Raylib_cs.Raylib.GetShaderLocation(shader, name);
}
