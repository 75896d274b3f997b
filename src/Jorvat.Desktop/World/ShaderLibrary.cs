/*
 * Keeps one program for each pair of file and options, compiled on first use. Use also makes the
 * program current, so its uniforms can be set straight away, until another program is used. The
 * library owns the programs, and callers must not dispose of them.
 */
using Jorvat.Desktop.Gpu;

namespace Jorvat.Desktop.World;

/// <summary>Compiles the files of the Shaders folder when they are first used, for each set of options, and keeps them.</summary>
sealed class ShaderLibrary : IDisposable
{
    readonly Dictionary<(string, ShaderOptions), ShaderProgram> programs = [];

    public ShaderProgram Use(string file, ShaderOptions options = ShaderOptions.None)
    {
        if (!programs.TryGetValue((file, options), out var program))
            programs[(file, options)] = program = Compile(file, options);
        program.Use();
        return program;
    }

    public void Dispose()
    {
        foreach (var program in programs.Values)
            program.Dispose();
    }

    static ShaderProgram Compile(string file, ShaderOptions options)
    {
        // None drops out here, as it shares no bit with any options.
        var defines = Enum.GetValues<ShaderOptions>()
            .Where(option => (options & option) != 0)
            .Select(option => $"#define {option}\n");
        // The defines come first so that both sources can test them.
        var body = string.Concat(defines) + Source("common") + Source(file);
        return new(
            $"{file} ({options})",
            "#version 330\n#define VERTEX\n#define passed out\n" + body,
            "#version 330\n#define passed in\n" + body
        );
    }

    static string Source(string file)
    {
        using var reader = new StreamReader(typeof(ShaderLibrary).Assembly.GetManifestResourceStream($"{file}.glsl")!);
        return reader.ReadToEnd();
    }
}
