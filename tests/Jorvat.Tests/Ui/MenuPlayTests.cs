/*
 * Plays the client's menus through a headless window against a backend in the same process and
 * checks the outcome on both sides. Testbed owns the backend, and Join brings a client as far as
 * the main menu. Play then takes a script of clicks, keys and waits, Do runs code in the client,
 * Get reads a value from it, and bed.Backend shows what was stored. Most steps carry a wait,
 * because pages, message boxes and requests need time to settle before the next step or check.
 */
using System.Text.Json.Nodes;
using Dapper;
using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Ui;
using Jorvat.Playtest;
using Jorvat.Tests.Hud;
using Jorvat.Tests.Server;
using Microsoft.Data.Sqlite;

namespace Jorvat.Tests.Ui;

public sealed class MenuPlayTests : IDisposable
{
    /// <summary>
    /// The half second lets the drawer finish opening, so that the buttons inside it can be clicked
    /// by the steps that follow.
    /// </summary>
    const string OpenDrawer = "click btnPullPanel wait 0.5";
    const string Market = "https://example.org/jorvat";

    /// <summary>
    /// xUnit builds a new instance of the class for each test case, so each case gets its own
    /// backend and player, and Dispose ends them with it.
    /// </summary>
    readonly Testbed bed = new();

    public void Dispose() => bed.Dispose();

    [Fact]
    public void Pages_open_by_their_buttons_and_close_by_escape()
    {
        // The drawer is opened only once: the second and later rounds of the loop click their
        // button straight after Escape, so it has to stay open while pages come and go.
        var client = Join().Play(OpenDrawer);
        foreach (
            var (button, page) in new[]
            {
                ("btnSettings", "Settings"),
                ("btnStatistics", "Statistics"),
                ("btnFeedback", "FeedbackForm"),
                ("btnShopWindow", "VehicleShopWindow"),
            }
        )
        {
            Assert.Equal(page, PageOf(client.Play($"click {button} wait 0.2")));
            Assert.Equal("MainMenu", PageOf(client.Play("hold Escape 0.1 wait 0.2")));
        }

        client.Do(() => MessageBox.Show(MessageBox.Type.Info, "A note"));
        // Escape on the bare main menu raises the quit question. Here a note is already open, so
        // btnOk must still be there to click afterwards, and no question may be waiting behind it.
        client.Play("hold Escape 0.1 wait 0.2 click btnOk wait 0.2");
        Assert.Equal(("MainMenu", false), (PageOf(client), client.Get(() => MessageBox.IsShown)));
    }

    [Fact]
    public void Settings_are_dropped_by_escape_and_once_saved_outlive_a_restart()
    {
        // Changes one setting of each kind and ends on tabMain, where the nickname field is.
        // Nothing is submitted, so each use has to add its own way out.
        const string Edits =
            "click btnSettings click btnPreviousLanguage click tabMedia click optGraphics_2 click sliderMusic click sliderSound click tabControls click chkTurretButton click tabMain";
        var client = Join();
        var gold = bed.Backend.Read(1).Gold;
        Assert.Equal("English 0.20 0.50 4 True Tanker1", Choices(client.Play($"{Edits} hold Escape 0.1 wait 0.2")));
        // A second way of leaving without saving: through the battle settings, from where one
        // Escape must reach the main menu with the edits dropped too.
        client.Play($"{Edits} click tabControls click btnBattleSettings wait 0.2 hold Escape 0.1 wait 0.2");
        Assert.Equal(("MainMenu", "English 0.20 0.50 4 True Tanker1"), (PageOf(client), Choices(client)));

        // End puts the caret behind the present name, so the typed text is appended. The result is
        // cut after 14 characters: the 7 of Tanker1 plus the 7 of _Second, without the rest.
        client.Play($"{Edits} click inputNickName hold End 0 type _Second_and_more");
        // The restart makes the client load everything anew, so the values checked next come from
        // what was saved and not from memory.
        client.Play("click btnSubmit wait 1").Restart().Play("until page MainMenu wait 0.2");
        Assert.Equal("Russian 0.25 0.25 2 False Tanker1_Second", Choices(client));
        Assert.True(bed.Backend.Read(1).Gold < gold);

        // What a message box outside the game would speak, to him and to a new player.
        Assert.Equal("Russian", client.Get(() => $"{LanguageMemory.In(App.DataFolder, "de-DE")}"));
        // Without a folder there is no remembered language, and the culture decides: de-DE gives
        // German. With the folder, the saved Russian wins over the same culture.
        Assert.Equal("German", client.Get(() => $"{LanguageMemory.In(null, "de-DE")}"));
    }

    /// <summary>
    /// A save can be refused in part. The first case has gold but a name of forbidden characters,
    /// the second an acceptable name but no gold. Either way the old name must stay in the form,
    /// the profile and the backend, while the language chosen in the same save is stored.
    /// </summary>
    [Theory]
    [InlineData("<>", 100, "lblBadNickName"), InlineData("X", 0, "lblNotEnoughGoldForNick")]
    public void A_refused_nickname_gets_its_message_and_leaves_the_old_one_but_the_new_language(
        string typed,
        int gold,
        string message
    )
    {
        var client = Join();
        bed.Backend.Edit(1, player => player.Gold = gold);
        client.Play(
            $"click btnSettings click btnPreviousLanguage click inputNickName type {typed} click btnSubmit wait 1"
        );
        // The expected text is looked up inside the client, so it is in the language the client is
        // using at that moment.
        Assert.True(client.Get(() => MessageBox.Instance!.data!.text == Localizer.GetText(message)));
        Assert.Equal(("Settings", "Tanker1"), (PageOf(client), client.Get(() => Settings.Instance!.nickName.Text)));
        Assert.Equal(("Tanker1", "Tanker1"), (client.Get(() => ProfileInfo.PlayerName), bed.Backend.Read(1).NickName));
        Assert.Equal(
            (int)Localizer.LocalizationLanguage.Russian,
            (int)bed.Backend.Read(1).ClientData["LanguageIndex"]!
        );
    }

    [Fact]
    public void Boxes_wait_their_turn_and_the_quit_question_is_obeyed()
    {
        // Escape on the main menu raises the quit question, which the boxes below have to queue
        // behind.
        var client = Join().Play("hold Escape 0.1");
        client.Do(() => MessageBox.Show(MessageBox.Type.Info, "Second"));
        // Only the note has btnOk, so its absence shows that the question is still in front.
        Assert.False(client.Get(() => ScreenReport.IsShown("MessageBox/btnOk")));

        // Escape answers the question without quitting and so brings up the waiting note. The
        // check of App.HasQuit further down relies on that.
        Assert.Equal("Second", client.Play("wait 0.1 hold Escape 0.1").Get(() => MessageBox.Instance!.textMesh.Text));
        Assert.Equal("MainMenu", PageOf(client.Play("wait 0.1 click MessageBox/btnOk")));
        Assert.False(client.Get(() => MessageBox.IsShown || App.HasQuit));

        Assert.True(client.Play("hold Escape 0.1 wait 0.1 click btnYes wait 5").Get(() => App.HasQuit));
    }

    [Theory]
    [InlineData(false, "btnLater"), InlineData(true, "btnQuitGame")]
    public void Only_an_update_that_is_not_important_can_be_put_off(bool important, string wayOut)
    {
        var client = Join();
        client.Do(() =>
        {
            // The version and its importance are set by hand and the event is sent directly, so no
            // answer of the backend is involved.
            ProfileInfo.Version = "9.0";
            ProfileInfo.ImportantUpdate = important;
            Dispatcher.Send(EventId.GameUpdateRequired);
        });
        // Escape must not get the player past this window, whichever kind of update it is.
        client.Play("hold Escape 0.1 wait 0.1");
        // Compares the whole list of pressable items: a second way out, or a menu button still
        // reachable behind the window, would fail here.
        Assert.Equal(
            [wayOut],
            client.Get(() => ScreenReport.Pressables().Select(item => item.SceneObject.Name).ToArray())
        );
        Assert.Equal(important, client.Play($"click {wayOut} wait 5").Get(() => App.HasQuit));
        if (!important)
            Assert.Equal("MainMenu", PageOf(client));
    }

    /// <summary>
    /// BedWithUpdate marks the update as important in both cases, so only the version decides: 9.0
    /// is newer than the running game and blocks it, 1.0.0 is not and leaves the battle button
    /// free.
    /// </summary>
    [Theory]
    [InlineData("9.0", "btnUpdate"), InlineData("1.0.0", "btnToBattle")]
    public void An_important_update_stops_the_start_of_older_games_only(string newest, string button)
    {
        using var updated = BedWithUpdate(newest);
        // The five seconds after the button appears would give a late update window time to cover
        // it.
        Assert.True(updated.Join().Play($"until shown {button} wait 5").CanPress(button));
    }

    [Fact]
    public void The_game_ends_for_an_update_only_when_the_player_knows_where_to_find_it()
    {
        using var updated = BedWithUpdate("9.0");
        var client = updated.Join().Play("until shown btnUpdate wait 1 click btnUpdate wait 1");
        Assert.True(client.Get(() => App.HasQuit));
        // Single also proves that the market was opened just once.
        Assert.Equal(Market, client.OpenedPages.Single().AbsoluteUri);

        // Without a browser the game first shows a message and stays alive, so that the player can
        // read it. Only btnOk ends it.
        client = updated.Join(new() { HasBrowser = false }).Play("until shown btnUpdate wait 1 click btnUpdate wait 1");
        Assert.Equal((false, true), client.Get(() => (App.HasQuit, MessageBox.IsShown)));
        Assert.True(client.Play("click btnOk wait 1").Get(() => App.HasQuit));
    }

    /// <summary>
    /// Goes through the form's failures in order: no message, a bad address, a lost request, and
    /// then success. The text typed along the way is never entered again, so the last check proves
    /// that it survived all of them.
    /// </summary>
    [Fact]
    public void Feedback_is_checked_before_it_is_sent_and_keeps_what_was_typed()
    {
        var client = Join().Play($"{OpenDrawer} click btnFeedback");
        foreach (
            var (steps, message) in new[]
            {
                ("", "FeedbackMessageValidationError"),
                ("click inputMessage type Hello click inputEmail type ann", "EmailValidationError"),
            }
        )
        {
            Assert.True(
                client
                    .Play($"{steps} click btnSend")
                    .Get(() => MessageBox.Instance!.data!.text == Localizer.GetText(message))
            );
            client.Play("wait 0.1 click MessageBox/btnOk");
        }
        Assert.DoesNotContain(client.Web.Calls, call => call.Contains("/player/feedback"));
        // Drops the request on its way, which the player must be told about, as for the client it
        // stays unanswered.
        client.Web.LosesRequest = path => path == "/player/feedback";
        client.Play("click inputEmail type @example.org click btnSend wait 1");
        Assert.True(client.Get(() => MessageBox.Instance!.data!.text == Localizer.GetText("RequestUnanswered")));
        client.Web.LosesRequest = _ => false;
        // Clearing the record limits the count below to what happens after the lost attempt.
        client.Web.Calls.Clear();
        // btnSend is clicked twice, yet one call is expected: once the feedback has arrived, a
        // further press sends nothing.
        client.Play("click MessageBox/btnOk click btnSend wait 1 click btnSend wait 1");
        Assert.Single(client.Web.Calls, call => call.Contains("/player/feedback"));
        Assert.True(client.Get(() => ScreenReport.IsShown("lblFeedbackSent")));
        Assert.Equal(
            "Hello ann@example.org",
            client.Get(() =>
                $"{FeedbackForm.Instance!.messageTextInput.Text} {FeedbackForm.Instance.emailTextInput.Text}"
            )
        );
    }

    [Fact]
    public void Notifications_come_one_at_a_time_and_each_press_is_reported()
    {
        var client = Join();
        // The backend offers only notifications that the player has not answered, so the list is
        // emptied before the restart fetches them.
        bed.Backend.Edit(1, player => player.AnsweredNotifications.Clear());
        client.Restart().Play("until GUIPager.Instance wait 3 click btnAcquire hold Escape 0.1 wait 1");
        Assert.Equal([1, 2], client.Get(() => ConsumableInventory.battleInventoryList.Take(2).ToArray()));

        // The action of the next notification leads away to the shop, with vehicle 5 in view.
        Assert.Equal("VehicleShopWindow", PageOf(client.Play("click btnAction wait 1")));
        Assert.Equal(5, client.Get(() => Shop.VehicleInView!.Info.id));

        // Back from the shop, the first Escape in the notification window leaves 1 and 2 reported.
        // Number 3 is added only by the Escape after it, so a notification is not reported merely
        // for being shown. Order is applied because the sequence of storing does not matter.
        client.Play("hold Escape 0.1 until page NotificationWindow hold Escape 0.1 wait 1");
        Assert.Equal([1, 2], bed.Backend.Read(1).AnsweredNotifications.Order());
        Assert.Equal("MainMenu", PageOf(client.Play("hold Escape 0.1 wait 1")));
        Assert.Equal([1, 2, 3], bed.Backend.Read(1).AnsweredNotifications.Order());
    }

    [Fact]
    public void The_agreement_needs_its_tick_and_is_asked_again_until_the_backend_has_it()
    {
        var client = Join();
        bed.Backend.Edit(1, player => player.AcceptedAgreement = false);
        client.Restart().Play("until GUIPager.Instance wait 2");
        client.Do(() => ClientSettings.Current.Servers[WorldRegion.Europe] = new("http", "example.org:7420"));
        // This click takes the tick away. The handler is then called directly, so the refusal is
        // tested in the handler itself and not just in the state of the button.
        client.Play("click btnPrivacy click chkAgree");
        client.Do(AcceptBox.OnAcceptPressed);
        Assert.False(client.Get(() => ProfileInfo.EULA));
        Assert.Equal($"{client.Get(() => Manager.CurrentServer)}/en/privacy", client.OpenedPages.Single().AbsoluteUri);

        // Announces the failure that the next line provokes, so that it counts as expected.
        client.ExpectedFaults.Add("/player/eula/accept");
        client.Web.LosesRequest = path => path.Contains("eula");
        // The tick is back, but the request is lost: the box has to return and the agreement must
        // not count as given.
        client.Play("click chkAgree click btnAccept").Until(() => AcceptBox.IsShown);
        Assert.False(client.Get(() => ProfileInfo.EULA));

        client.Web.LosesRequest = _ => false;
        // Only the button is clicked this time, so the tick must have been kept from the failed
        // attempt.
        client.Play("wait 0.1 click btnAccept wait 1");
        Assert.True(bed.Backend.Read(1).AcceptedAgreement);
        Assert.False(client.Get(() => AcceptBox.IsShown));
    }

    /// <summary>
    /// The message must end with the bare route, so no query follows it there, while the clipboard
    /// holds the complete address that would have been opened.
    /// </summary>
    [Fact]
    public void Without_a_browser_the_address_is_copied_whole_and_shown_without_its_ticket()
    {
        var client = bed.Join(new() { HasBrowser = false }).Play("until page MainMenu wait 0.5");
        client.Do(SupportButton.Clicked);
        var shown = client.Play("wait 0.1").Get(() => MessageBox.Instance!.data!.text);
        Assert.EndsWith(Manager.ROUTE_SUPPORT, shown);
        Assert.Equal(client.OpenedPages.Single().AbsoluteUri, client.Get(() => App.Host.Window.Clipboard));
    }

    [Fact]
    public void An_answer_of_the_host_counts_until_the_player_has_seen_it()
    {
        // Declared before the testbed and therefore disposed after it, when the backend no longer
        // uses the database in this folder.
        using var folder = new ScratchFolder();
        using var hosted = new Testbed(server: settings => settings with { DataFolder = folder.Path });
        var client = hosted.Join().Play("until page MainMenu");
        hosted.Backend.Database.AddFeedback(
            1,
            new(hosted.Clock.GetUtcNow()),
            "ann@tanks.example",
            "Is my <b>tank</b>\nhere?"
        );
        // The answer is written straight into the database file. Pooling is off so that disposing
        // the connection really closes the file, which could otherwise stay open and hinder
        // removing the folder.
        using (var file = new SqliteConnection($"Data Source={Path.Combine(folder.Path, "jorvat.db")};Pooling=false"))
            file.Execute("UPDATE feedback SET answer = '<i>Yes</i>' WHERE rowid = 1");
        // Half a minute gives the client time to ask again for the number of unread answers.
        client.Play($"wait 30 {OpenDrawer}");
        Assert.Equal(1, client.Get(() => Stage.Find<SupportButton>()!.UnreadMessages));

        client.Play("click btnSupport wait 0.1");
        // Visits the very address the client opened, as the player's browser would. The page must
        // show the markup in question and answer as escaped text, and this visit is what marks the
        // answer as seen.
        using var http = new HttpClient(hosted.Backend.CreateHandler()) { BaseAddress = client.OpenedPages.Single() };
        var page = new Browser(http).Open(http.BaseAddress.PathAndQuery);
        Assert.Contains("Is my &lt;b&gt;tank&lt;/b&gt;\nhere?", page);
        Assert.Contains("&lt;i&gt;Yes&lt;/i&gt;", page);
        // Imitates the player going to the browser and returning. The short wait lets the client
        // notice the loss of focus, and after the return the count must fall from 1 to 0 within a
        // second.
        client.Do(() => ((HeadlessWindow)App.Host.Window).HasFocus = false);
        client.Play("wait 0.1").Do(() => ((HeadlessWindow)App.Host.Window).HasFocus = true);
        Assert.Equal(0, client.Play("wait 1").Get(() => Stage.Find<SupportButton>()!.UnreadMessages));
    }

    [Fact]
    public void The_blob_shadow_follows_the_saved_quality()
    {
        var client = Join();
        // The level starts at 4, so both changes are real: level 1 has to bring the shadow plane
        // and level 3 has to remove it, each without a restart.
        foreach (var (level, isShown) in new[] { (1, true), (3, false) })
        {
            client.Play($"click btnSettings click tabMedia click optGraphics_{level} click btnSubmit wait 1");
            Assert.Equal(
                isShown,
                client.Get(() => Shop.VehicleInView!.BodykitController!.SceneObject.Descendant("ShadowPlane")!.IsActive)
            );
        }
    }

    [Fact]
    public void An_accepted_save_is_the_base_of_the_next()
    {
        // Twice, as a save on a wrong base is answered with the stored profile, which brings the right stamp.
        var client = Join();
        for (var saves = 0; saves < 2; saves++)
        {
            // Five seconds pass before each save, so the second stamp differs from the first and
            // an old one cannot pass for it.
            var now = client.Play("wait 5").Get(() => (long)GameData.CurrentTimeStamp);
            client.Do(() => ProfileInfo.SaveToServer());
            Assert.Equal(now, client.Play("wait 0.5").Get(() => ProfileInfo.lastProfileSaveTimestamp));
        }
    }

    [Fact]
    public void A_short_drawer_is_dragged_open_stays_open_and_hides_behind_a_message()
    {
        var client = Join();
        // Pulls the drawer by a fifth of its way, after which it must fall back, and then by nine
        // tenths, after which it must open fully.
        foreach (var (share, opens) in new[] { (0.2f, false), (0.9f, true) })
        {
            client.Do(() =>
            {
                InputQueue.MoveMouse(ScreenReport.MiddleOf(Stage.Find("btnPullPanel")!));
                InputQueue.SetButton(MouseButton.Left, true);
            });
            // The pull is split into ten moves with frames between them, as a real drag would be.
            // Each covers a tenth of the share of the scroll range, converted from world units to
            // pixels: with a share of 0.2, ten moves of 0.02 of the range.
            for (var step = 0; step < 10; step++)
                client
                    .Play("wait 0.05")
                    .Do(() =>
                        InputQueue.MoveMouse(
                            Mouse.Position
                                - Vector2.UnitY
                                    * share
                                    / 10
                                    * Stage.Find<RightPanelController>()!.scrollableArea.Range
                                    * UiCamera.PixelsPerUnit
                        )
                    );
            // The mouse rests for half a second before the release, so the distance pulled decides
            // and not the speed.
            client.Play("wait 0.5").Do(() => InputQueue.SetButton(MouseButton.Left, false));
            Assert.Equal(opens, client.Play("wait 2").Get(() => ScreenReport.IsShown("btnStatistics")));
        }
        client.Do(() => MessageBox.Show(MessageBox.Type.Info, "Hello"));
        Assert.False(client.Get(() => ScreenReport.IsShown("btnPullPanel")));
        // btnSupport is clicked without pulling again, which works only if the drawer is still
        // open once the message has gone.
        client.Play("wait 0.1 click MessageBox/btnOk click btnSupport");
        Assert.Equal("/public/profile/feedback", client.OpenedPages.Single().AbsolutePath);
    }

    [Fact]
    public void Addresses_from_outside_cannot_change_what_is_opened()
    {
        var client = Join();
        client.Do(() =>
        {
            // This address is not a web page and must open nothing, which is why the three calls
            // leave only two opened pages.
            new NotificationAction(value: "file:///etc/passwd").Run();
            WebPageManager.Instance!.OpenParticularClanWebPage(new() { Name = "A b/?#" });
            Manager.OpenURL(Manager.ROUTE_PROFILE, ("a&b", "c d=e"));
        });
        Assert.Equal(2, client.Play("wait 0.1").OpenedPages.Count);
        var page = client.OpenedPages[0];
        // Each reserved character of the clan name is escaped, so the name stays a single path
        // segment: the slash starts no new one, and ? and # start no query or fragment.
        Assert.Equal("/public/profile/searchClans/A%20b%2F%3F%23", page.AbsolutePath);
        Assert.StartsWith("?token=", page.Query);
        // The token in the address must be something other than the session token, which would
        // otherwise be exposed in the browser.
        Assert.DoesNotContain(client.Get(() => Manager.SessionToken), page.Query);
        Assert.EndsWith("&a%26b=c%20d%3De", client.OpenedPages[1].Query);
    }

    [Fact]
    public void The_waiting_indicator_outlives_the_scene_it_was_lent_to()
    {
        var client = Join();
        client.Do(() =>
        {
            // The indicator is attached to a button of the scene that is then loaded anew. Were it
            // still attached when that button is destroyed, its wrapper would go too.
            KorvixSplashScreen.SetActiveWaitingIndicator(true, Stage.Find("btnSettings"));
            Stage.Load(Stage.SceneName);
        });
        Assert.True(client.Play("wait 1").Get(() => KorvixSplashScreen.Instance!.waitingIndicator!.wrapper != null));
    }

    static string? PageOf(GameClient client) => client.Get(() => GUIPager.ActivePageName);

    /// <summary>
    /// Joins language, music, sound, graphics level, turret button and name in this order. The
    /// invariant format keeps the decimal point whatever the culture of the machine.
    /// </summary>
    static string Choices(GameClient client) =>
        client.Get(() =>
            FormattableString.Invariant(
                $"{Localizer.Language} {Settings.MusicVolume:F2} {Settings.SoundVolume:F2} {GraphicsQuality.Level} {Settings.Instance!.turretButton!.IsOn} {ProfileInfo.PlayerName}"
            )
        );

    /// <summary>
    /// A testbed whose tuning announces the given version, always as important and with the address
    /// of the market.
    /// </summary>
    static Testbed BedWithUpdate(string newest) =>
        new(server: settings =>
            settings with
            {
                EditTuning = tuning =>
                    tuning["options"]!["Version"] = new JsonObject
                    {
                        ["version"] = newest,
                        ["important"] = 1,
                        ["market"] = Market,
                    },
            }
        );

    /// <summary>
    /// Each call joins another client to the same bed. The half second after the main menu appears
    /// lets it settle before the first click.
    /// </summary>
    GameClient Join() => bed.Join().Play("until page MainMenu wait 0.5");
}
