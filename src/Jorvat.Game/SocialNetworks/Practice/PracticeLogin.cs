namespace Jorvat.Game.SocialNetworks;

/// <summary>The device's log-in to the practice network. There is one at a time, and it outlasts the run.</summary>
public sealed record PracticeLogin(string Network, int Uid, string AccessToken)
{
    const string Key = "PracticeLogin";

    static (PracticeLogin? Login, bool IsRead) stored;

    public static PracticeLogin? Stored
    {
        get => (stored.IsRead ? stored : stored = (Read(), true)).Login;
        set
        {
            stored = (value, true);
            if (value is null)
                SettingsStore.Delete(Key);
            else
                SettingsStore.SetText(Key, $"{value.Network} {value.Uid} {value.AccessToken}");
            SettingsStore.Save();
        }
    }

    static PracticeLogin? Read() =>
        SettingsStore.GetText(Key).Split(' ') is [var network, var uid, var token] && int.TryParse(uid, out var number)
            ? new(network, number, token)
            : null;
}
