using System.Text.RegularExpressions;
using Jorvat.Engine.Hosting;

namespace Jorvat.Playtest;

/// <summary>The steps that one client has yet to play.</summary>
public static partial class Script
{
    static readonly Queue<(string Text, Func<IEnumerable> Play)> Queued = [];
    static IEnumerator? playing;

    public static string CurrentStep { get; private set; } = "";

    /// <summary>Splits at spaces; single quotes keep a text together.</summary>
    public static string[] Words(string steps) => [.. Word().Matches(steps).Select(word => word.Groups["word"].Value)];

    /// <summary>Returns what is wrong with the words, if anything is.</summary>
    public static string? Queue(string[] words)
    {
        while (words.Length > 0)
        {
            var step = Steps.All.Where(step => step.Fits(words)).MaxBy(step => step.Name.Length);
            if (step is null)
                return $"Cannot read the steps from '{string.Join(' ', words)}'. There are: {string.Join(", ", Steps.All)}.";
            var arguments = words[step.Name.Length..step.Length];
            Queued.Enqueue((string.Join(' ', words[..step.Length]), () => step.Play(arguments)));
            words = words[step.Length..];
        }
        return null;
    }

    public static bool IsBusy() => playing is not null || Queued.Count > 0;

    /// <summary>Plays on until a step needs a frame to pass.</summary>
    public static void Advance()
    {
        try
        {
            while (playing?.MoveNext() != true && BeginNext()) { }
        }
        catch (Exception failure)
        {
            playing = null;
            Queued.Clear();
            Log.Error(failure is PlaytestException ? failure.Message : failure.ToString());
        }
    }

    static bool BeginNext()
    {
        playing = null;
        if (!Queued.TryDequeue(out var step))
            return false;
        CurrentStep = step.Text;
        playing = step.Play().GetEnumerator();
        return true;
    }

    [GeneratedRegex(@"'(?<word>[^']*)'|(?<word>\S+)")]
    private static partial Regex Word();
}
