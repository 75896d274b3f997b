/*
 * Settles which backend server the run uses before the profile is fetched. It waits for the web
 * platform event, which it sends itself after a time limit, then takes the stored server if that
 * is available or shows a button for each one. Both paths end in one routine that stores and
 * publishes the choice, drops the relay connection and then announces the server.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Platform;
using Jorvat.Game.Signals;
using Jorvat.Game.Ui;
using Jorvat.Relay.Client;

namespace Jorvat.Game.Backend;

/// <summary>Lets the player pick a server at the first start, and picks the same one at every later start.</summary>
public sealed class ServerChooser : Component
{
    public const string PREFS_KEY = "CurrentServer";

    const string OldDeviceKey = "GUID";

    /// <summary>Seconds that the social networks get to report before the start goes on without them.</summary>
    const float SocialWaitLimit = 15;

    public required SceneObject wrapper;
    public required StackLayout buttons;
    public required Template<ProfileServer> buttonTemplate;

    readonly List<ProfileServer> servers = [];
    bool _isInitStarted;

    public static Server? CurrentServer { get; private set; }

    /// <summary>Forgets the choice, so that the next start asks again.</summary>
    public static void ClearChoose()
    {
        Multiplayer.Settings.ApplicationId = "";
        SettingsStore.Delete(PREFS_KEY);
        SettingsStore.Save();
    }

    protected override void OnCreated()
    {
        // Once server data has arrived the choice is already made, so nothing is scheduled and the
        // flag stays false, which also keeps OnDestroyed from clearing the relay id.
        if (GameData.ServerDataReceived)
            return;
        CallLater(SocialWaitLimit, StopWaitingForSocialNetworks);
        this.Listen(EventId.AfterWebPlatformDefined, StartInit, 1);
    }

    protected override void OnDestroyed()
    {
        // A squad keeps its connection through the loading scene, and with it the id.
        if (_isInitStarted && SettingsStore.Has(PREFS_KEY))
            Multiplayer.Settings.ApplicationId = "";
    }

    void StopWaitingForSocialNetworks()
    {
        // While the player is still looking at the buttons the flag is false, so this event runs
        // StartInit a second time.
        if (!_isInitStarted)
            Dispatcher.Send(EventId.AfterWebPlatformDefined);
    }

    void StartInit(EventId id, EventInfo? info)
    {
        if (_isInitStarted)
            return;
        var available = Manager.Instance.GetAvailableServers();
        if (available.Count == 0)
        {
            Log.Error("No any server available for connecting!");
            return;
        }
        // Must come before the search, because it may write the very key that IsStored reads.
        MoveOldDeviceKey();
        if (available.Find(IsStored) is { } stored)
            Choose(stored);
        else
            Offer(available);
    }

    /// <summary>
    /// Europe is stored as 0, so the presence of the key is checked apart from its value.
    /// </summary>
    static bool IsStored(Server server) =>
        SettingsStore.Has(PREFS_KEY) && SettingsStore.GetInt(PREFS_KEY) == (int)server.region;

    /// <summary>A device id from the time of one server belongs to Europe.</summary>
    static void MoveOldDeviceKey()
    {
        if (!SettingsStore.Has(OldDeviceKey))
            return;
        SettingsStore.SetText($"GUID_{WorldRegion.Europe}", SettingsStore.GetText(OldDeviceKey));
        SettingsStore.Delete(OldDeviceKey);
        SettingsStore.SetInt(PREFS_KEY, (int)WorldRegion.Europe);
        SettingsStore.Save();
    }

    void Offer(List<Server> available)
    {
        wrapper.IsActive = true;
        KorvixSplashScreen.SetActive(false);
        KorvixSplashScreen.SetActiveWaitingIndicator(false);
        // A repeated event only shows the existing buttons again instead of adding a second set.
        if (servers.Count > 0)
            return;
        foreach (var server in available)
        {
            var button = ProfileServer.Create(buttonTemplate, buttons, server);
            button.OnClicked += Choose;
            button.OnClicked += _ => SignalManager.Bus.TryFire(new ServerChoosedSignal());
            servers.Add(button);
        }
        Multiplayer.Settings.ApplicationId = ClientSettings.Current.RelayAppId;
    }

    void Choose(Server server) => StartRoutine(Settle(server));

    IEnumerator Settle(Server server)
    {
        // Set here and not in StartInit, so it means that a server was settled, not merely
        // offered.
        _isInitStarted = true;
        Log.Info($"Server choosed: {server.region} - {server.Url}");
        SettingsStore.SetInt(PREFS_KEY, (int)server.region);
        CurrentServer = server;
        KorvixSplashScreen.SetActive(true, showLabels: false);
        KorvixSplashScreen.SetActiveWaitingIndicator(true);
        wrapper.IsActive = false;
        Manager.Instance.Region = server.region;
        Multiplayer.Disconnect();
        // Listeners of the event below start only after the old relay connection is down.
        yield return Wait.Until(() => Multiplayer.State is RelayState.Disconnected or RelayState.NotStarted);
        Dispatcher.Send(EventId.ProfileServerChoosed, new EventInfo_SimpleEvent());
    }
}
