namespace Jorvat.Playtest;

/// <summary>One kind of step. Each item that its function yields lets one frame pass.</summary>
/// <param name="Usage">Its name in lower case, then a word that starts with a capital for each argument.</param>
public sealed record Step(string Usage, Func<string[], IEnumerable> Play)
{
    public string[] Name { get; } = [.. Usage.Split(' ').TakeWhile(word => char.IsLower(word[0]))];
    public int Length { get; } = Usage.Split(' ').Length;

    /// <summary>A step that takes no time.</summary>
    public static Step Instant(string usage, Action<string[]> act) =>
        new(
            usage,
            arguments =>
            {
                act(arguments);
                return Array.Empty<object>();
            }
        );

    public bool Fits(string[] words) => words.Length >= Length && words.AsSpan().StartsWith(Name);

    public override string ToString() => Usage;
}
