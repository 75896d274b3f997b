using Jorvat.Engine.Hosting;
using Jorvat.Engine.Running;

namespace Jorvat.Desktop;

/// <summary>Ends the game in one line when a shipped bundle proves damaged. What fails after that is only its echo.</summary>
sealed class DamageWatch
{
    public bool HasEndedTheGame { get; private set; }

    /// <summary>True when the entry needs no further printing.</summary>
    public bool Takes(LogEntry entry)
    {
        if (!HasEndedTheGame && DamageBehind(entry.Failure) is { } damage)
        {
            HasEndedTheGame = true;
            Console.Error.WriteLine($"{ErrorBox.Text("ContentDamaged")} {damage.Message}");
            App.Quit();
        }
        return HasEndedTheGame;
    }

    /// <summary>Content that is merely absent, such as a template, has no cause and is a fault of the code.</summary>
    static ContentException? DamageBehind(Exception? failure) =>
        failure switch
        {
            null => null,
            ContentException { InnerException: not null } damage => damage,
            _ => DamageBehind(failure.InnerException),
        };
}
