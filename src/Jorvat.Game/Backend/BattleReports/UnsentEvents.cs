using Jorvat.Game.Data;

namespace Jorvat.Game.Backend;

/// <summary>What the backend has yet to hear of the battle, kept on disk for a game that ends before it does.</summary>
public static class UnsentEvents
{
    public static bool Exist => SettingsStore.Has(Key);

    static string Key => $"UnsentEvents_{Manager.Instance.Region}_{ProfileInfo.profileId}";

    /// <summary>Nobody comes back to a battle that his game has left without an end, so it is given up.</summary>
    public static void Keep(int battleId, List<string> events, bool holdsEnd, int nextEventId)
    {
        var givingUp = new Dictionary<string, object?>
        {
            ["stats"] = BattleSnapshot.Stats(),
            ["path"] = "/battle/end",
            ["eventId"] = nextEventId,
        };
        var record = new Dictionary<string, object?>
        {
            ["battleId"] = battleId,
            ["events"] = holdsEnd ? events : [.. events, givingUp.ToJsonString()],
        };
        SettingsStore.SetText(Key, record.ToJsonString());
    }

    public static void Forget() => SettingsStore.Delete(Key);

    /// <summary>Sends what the last run has left. The answer changes the profile, which must be loaded by then.</summary>
    public static IEnumerator Deliver()
    {
        if (!Exist)
            yield break;
        var record = new JsonPrefs(SettingsStore.GetText(Key));
        var events = record.ValueObjectList("events").OfType<string>();
        yield return BattleServer.CreateBatch(record.ValueInt("battleId"), events).Call(Settle, Settle);

        static void Settle(Response response)
        {
            if (!response.IsUnanswered)
                Forget();
        }
    }
}
