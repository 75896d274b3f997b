namespace Jorvat.Desktop.World;

/// <summary>Compiles shaders when they are first used, and keeps them.</summary>
sealed class ShaderLibrary : IDisposable
{
    readonly Dictionary<(string, ShaderOptions), ShaderProgram> programs = [];

    public ShaderProgram Use(string file, ShaderOptions options = ShaderOptions.None)
    {
        if (!programs.TryGetValue((file, options), out var program))
            programs[(file, options)] = program = new ShaderProgram(file, options);
        program.Use();
        return program;
    }

    public void Dispose()
    {
        foreach (var program in programs.Values)
            program.Dispose();
    }
}
