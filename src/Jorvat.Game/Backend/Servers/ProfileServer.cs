using Jorvat.Game.Platform;
using Jorvat.Game.Ui;
using Jorvat.Relay.Client;

namespace Jorvat.Game.Backend;

/// <summary>One server's button in the chooser. It can be pressed once its server has answered.</summary>
public sealed class ProfileServer : Component
{
    public const float WAITING_PING_TIME = 10;

    /// <summary>Milliseconds; stands for a relay that has not answered in time.</summary>
    const int UnmeasuredPing = 4000;

    public required Label serverName;
    public required ActivatedUpDownButton button;
    public required PingIndicator pingIndicator;

    /// <summary>Tells the player why a button stays dimmed; all buttons share it.</summary>
    public required SceneObject noAnswerNote;

    RelayClient? relay;

    public event Action<Server>? OnClicked;

    public static ProfileServer Create(Template<ProfileServer> template, StackLayout parent, Server server)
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

    protected override void OnDisabled() => relay?.HangUp();

    IEnumerator ShowStatus(Server server)
    {
        var probe = server.Probe();
        yield return probe;
        if (probe.Result is { } error)
        {
            Log.Warning($"Server {server.region} with Url {server.Url} is unavalable! Error: {error}");
            noAnswerNote.IsActive = true;
            yield break;
        }
        button.Activated = true;
        if (server.RegionCode == Server.NoRegionCode)
            Log.Error($"Server {server.region} gave no relay region.");
        else
            yield return ShowPing(server);
    }

    IEnumerator ShowPing(Server server)
    {
        // Each server has a relay of its own, so each button measures over a connection of its own.
        var relay = this.relay = Multiplayer.NewProbe(server.OpenRelayLink);
        relay.QueryRegions();
        var deadline = Time.Now + WAITING_PING_TIME;
        while (relay.State == RelayState.QueryingRegions && Time.Now < deadline)
        {
            yield return null;
            relay.Update();
        }
        relay.HangUp();

        if (relay.Regions is null)
            pingIndicator.SetPing(UnmeasuredPing);
        else if (relay.Regions.FirstOrDefault(region => region.Code == server.RegionCode) is { } own)
            pingIndicator.SetPing(own.PingMs);
        else
            Log.Error($"The relay region '{server.RegionCode}' is disabled in the relay's settings.");
    }
}
