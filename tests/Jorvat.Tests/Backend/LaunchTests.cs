/*
 * Drives a whole client against a backend of its own, from the first start to the hangar, along
 * with the ways a start can go wrong. Testbed supplies the backend, the network and the clients;
 * Play sends a client a script of clicks and waits, Do and Get run code within it, and Web decides
 * which requests are lost. A test usually sets up the disturbance, lets the client run into it and
 * then reads the state of the screen.
 */
using Jorvat.Desktop;
using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Game.Economy;
using Jorvat.Game.Hangar;
using Jorvat.Game.Ui;
using Jorvat.Playtest;
using Jorvat.Server;

namespace Jorvat.Tests.Backend;

public sealed class LaunchTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each test case, so each has its own backend and players,
    /// which Dispose ends.
    /// </summary>
    readonly Testbed testbed = new();

    public void Dispose() => testbed.Dispose();

    [Fact]
    public void A_first_start_makes_a_player_and_a_second_finds_it_again()
    {
        var client = testbed.Join(new() { Player = PlayerPreset.Newcomer, ChoosesServer = true }).Play("wait 1");
        Assert.Equal(1, client.Get(() => Stage.Find<PingIndicator>()!.states.State));
        client.Play("click btnServer_Europe until scene Hangar");
        Assert.Equal((1, 5000), client.Get(() => (ProfileInfo.profileId, ProfileInfo.Silver)));

        // The silver is changed while the client is closed, so the 777 after the restart must come
        // from the backend. The same id shows that no second player was made.
        client.Quit();
        testbed.Backend.Edit(1, player => player.Silver = 777);
        client.Restart().Play("until scene Hangar");
        Assert.Equal((1, 777), client.Get(() => (ProfileInfo.profileId, ProfileInfo.Silver)));
    }

    [Fact]
    public void News_during_the_start_let_nobody_into_an_unfinished_hangar()
    {
        var client = testbed.Join();
        // Stops at the moment when the hangar is ready but the bank is not. Closing the box then
        // must not take the splash screen away with it; the later click on the bank works only
        // after the start is finished.
        client.Until(() => HangarController.Instance is { IsInitialized: true });
        client.Do(() => MessageBox.Show(MessageBox.Type.Info, "News"));
        client.Play("wait 0.05 click btnOk wait 0.05");
        Assert.Equal((true, false), client.Get(() => (KorvixSplashScreen.IsShowed, Bank.Instance!.IsInitialized)));
        client.Until(() => !KorvixSplashScreen.IsShowed);
        client.Play("click btnBank wait 0.1");
        Assert.Equal(Bank.PageName, client.Get(() => GUIPager.ActivePageName));
    }

    [Fact]
    public void A_later_change_of_scene_shows_advice_and_swaps_the_bundles()
    {
        var client = testbed.Join().Play("until scene Hangar wait 1");
        client.Do(() => Loading.loadScene("Hangar_Jorvat_Standart_ny"));
        client.Play("until scene Loading wait 1");
        Assert.True(
            client.Get(() => KorvixSplashScreen.IsShowed && KorvixSplashScreen.Instance!.lblSplashAdvice.Text != "")
        );

        client.Play("until scene Hangar_Jorvat_Standart_ny");
        // Bundle names are in lower case, so the scene name is converted first. That bundle has to
        // be closed after the change.
        Assert.False(client.Get(() => Bundle.IsOpen($"jorvat/{GameData.HangarSceneName.ToLowerInvariant()}")));
    }

    /// <summary>
    /// With 2.1 seconds the answers come, but late; with 30 none can arrive within the 25 seconds
    /// waited. Both must end in state 3.
    /// </summary>
    [Theory]
    [InlineData(2.1), InlineData(30)]
    public void A_relay_that_stays_too_slow_to_measure_gets_the_bad_light(double delay)
    {
        testbed.Network.Delay = TimeSpan.FromSeconds(delay);
        var client = testbed.Join(new() { ChoosesServer = true }).Play("wait 25");
        Assert.Equal(3, client.Get(() => Stage.Find<PingIndicator>()!.states.State));
    }

    [Fact]
    public void An_unreachable_server_is_asked_again_when_the_player_says_so()
    {
        var client = testbed.Join();
        // The refused connections are wanted here, so they are announced before the first request
        // is lost.
        client.ExpectedFaults.Add("Connection refused");
        client.Web.LosesRequest = _ => true;
        client.Play("until shown btnYes wait 1");
        // The connection has to work again before the click, because the click sends the request
        // anew.
        client.Web.LosesRequest = _ => false;
        client.Play("click btnYes until scene Hangar");
    }

    [Fact]
    public void A_server_that_does_not_answer_cannot_be_chosen()
    {
        var client = testbed.Join(new() { ChoosesServer = true });
        client.Web.LosesRequest = _ => true;
        client.Play("wait 20");
        Assert.False(client.Get(() => Stage.FindAll<ProfileServer>().Single().button.Activated));
        Assert.True(client.Get(() => Stage.Find<ProfileServer>()!.noAnswerNote.IsActive));
    }

    [Fact]
    public void An_old_device_id_settles_the_choice_and_a_repeated_report_starts_nothing()
    {
        var client = testbed.Join(new() { ChoosesServer = true });
        client.Do(() => SettingsStore.SetText("GUID", "old"));
        // The stored id alone decides for Europe, without a click, and moves to a key of its own
        // while the old key is removed.
        client.Do(() => Dispatcher.Send(EventId.AfterWebPlatformDefined));
        Assert.Equal(
            ("old", false),
            client.Get(() => (SettingsStore.GetText("GUID_Europe"), SettingsStore.Has("GUID")))
        );

        client.Until(() => GameData.ServerDataReceived);
        client.Do(() => Dispatcher.Send(EventId.AfterWebPlatformDefined));
        client.Play("wait 1");
        // The event was sent once more after the data had arrived, yet the options were requested
        // only once. Other calls may be in the list.
        Assert.Single(client.Web.Calls, "/options/load");
    }

    /// <summary>
    /// Both cases ask for a scene named Nowhere; the expected text tells which of the two failures
    /// the player gets to see.
    /// </summary>
    [Theory]
    [InlineData("/player/save", "Server data error"), InlineData("", "missing or damaged")]
    public void A_lost_first_save_or_a_missing_bundle_ends_in_a_critical_box(string lostPath, string text)
    {
        var client = testbed.Join();
        client.ExpectedFaults.AddRange(["[BundleDownloadError]", "Connection refused"]);
        client.Web.LosesRequest = path => path == lostPath;
        client.Do(() => Loading.loadScene("Nowhere"));
        client.Until(() => MessageBox.IsShown, limitSeconds: 30);

        Assert.Contains(text, client.Get(() => MessageBox.Instance!.textMesh.Text));
        // The choice of server is not remembered after a failed start. The box leaves no way on,
        // since its button quits the app.
        Assert.False(client.Get(() => SettingsStore.Has(ServerChooser.PREFS_KEY)));
        client.Play("wait 1 click btnOk until App.HasQuit");
    }

    /// <summary>
    /// A bare host gets http and port 7420. Port 80 is the default of http and so vanishes from the
    /// text, and a full https address keeps its own default port. A path, another scheme or a port
    /// that is no number gives null.
    /// </summary>
    [Theory]
    [InlineData("example.org", "http://example.org:7420/"), InlineData("10.0.0.2:80", "http://10.0.0.2/")]
    [InlineData("[::1]", "http://[::1]:7420/"), InlineData("https://example.org", "https://example.org/")]
    [InlineData("example.org/../x", null), InlineData("ftp://example.org", null), InlineData("host:port", null)]
    public void The_server_option_takes_a_host_and_a_port(string given, string? address) =>
        Assert.Equal(address, ServerConnection.ParseAddress(given)?.ToString());
}
