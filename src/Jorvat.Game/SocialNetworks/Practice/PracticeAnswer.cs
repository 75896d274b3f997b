namespace Jorvat.Game.SocialNetworks;

/// <summary>What a call of the practice network came to: a JSON text, or why there is none to rely on.</summary>
public sealed record PracticeAnswer(string Text, string? Error)
{
    public JsonPrefs Prefs => new(Error is null ? Json.Parse(Text) : null);

    public static PracticeAnswer Of(WebCall call) => new(call.Text, call.Error ?? ErrorIn(Json.Parse(call.Text)));

    static string? ErrorIn(object? tree) =>
        tree switch
        {
            null => "The answer is not JSON",
            Dictionary<string, object?> members when members.TryGetValue("error", out var error) => Json.Write(error),
            _ => null,
        };
}
