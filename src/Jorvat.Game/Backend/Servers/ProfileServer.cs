namespace Jorvat.Game.Backend.Servers;

/// <summary>One server's button in the chooser. It can be pressed once its server has answered.</summary>
public sealed class ProfileServer : Component
{
    public const float WAITING_PING_TIME = 10;

    /// <summary>Milliseconds; a ping above this has not really been measured yet.</summary>
    const int UnmeasuredPing = 4000;

    public required Label serverName;
    public required ActivatedUpDownButton button;
    public required PingIndicator pingIndicator;

    public event Action<Server>? OnClicked;

    public static ProfileServer Create(Template<ProfileServer> template, Lineup parent, Server server)
    {
        var created = template.Instantiate(parent.SceneObject);
        created.SceneObject.Name = $"{created.SceneObject.Name.Replace("(Clone)", "")}_{server.region}";
        created.Init(server);
        return created;
    }

    public void Init(Server server)
    {
        serverName.SceneObject.Name += $"_{server.region}";
        serverName.Text = server.region.ToString();
        serverName.SceneObject.Add(new LabelLocalizationAgent());
        button.Item.Clicked += () => OnClicked?.Invoke(server);
        button.Activated = false;
        StartRoutine(ShowStatus(server));
    }

    IEnumerator ShowStatus(Server server)
    {
        var probe = server.Probe();
        yield return probe;
        if (probe.Result is { } error)
        {
            Log.Warning($"Server {server.region} with Url {server.Url} is unavalable! Error: {error}");
            yield break;
        }
        button.Activated = true;
        if (server.RegionCode == Server.NoRegionCode)
            Log.Error($"Server {server.region} gave no relay region.");
        else
            yield return ShowPing(server.RegionCode);
    }

    IEnumerator ShowPing(string code)
    {
        // Only now: the probe has told where the relay listens.
        Multiplayer.QueryRegions();
        yield return Wait.Until(() => Multiplayer.Regions is not null);
        if (PingOf(code) is null)
        {
            Log.Error($"The relay region '{code}' is disabled in the relay's settings.");
            yield break;
        }
        var deadline = Time.Now + WAITING_PING_TIME;
        yield return Wait.While(() => PingOf(code) > UnmeasuredPing && Time.Now < deadline);
        pingIndicator.SetPing(PingOf(code) ?? UnmeasuredPing);
    }

    static int? PingOf(string code) => Multiplayer.Regions?.FirstOrDefault(region => region.Code == code)?.PingMs;
}
