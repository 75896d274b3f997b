/*
 * Checks the hangar's pages for key bindings, input tuning, general settings and the layout of the
 * battle's buttons. Most tests open a page through `Cockpit`, change something, then save or
 * cancel, and look at the labels, the stored settings or a later battle. Restarts show what was
 * really stored, as opposed to what the running game remembers. Tests of damaged or missing
 * settings write to `SettingsStore` directly before the page opens.
 */
using Jorvat.Game.Controls;
using Jorvat.Game.Ui;
using Jorvat.Playtest;

namespace Jorvat.Tests.Controls;

/// <summary>The hangar's pages about the controls, and what they store.</summary>
public sealed class ControlPageTests : IDisposable
{
    const string KeysPage = "UserRemapKeyboard";
    /// <summary>
    /// The tests read and overwrite the stored key map under this name, so it must match the game's
    /// own letter for letter.
    /// </summary>
    const string MapKey =
        "Jorvat|playerName=Player0|dataType=ControllerMap|controllerMapType=KeyboardMap|categoryId=1|layoutId=0|hardwareIdentifier=Keyboard";

    /// <summary>
    /// The test framework makes a new instance of the class for each test, so each starts with a
    /// fresh player, and `Dispose` ends his bed.
    /// </summary>
    readonly Cockpit player = new();

    [Fact]
    public void A_rebound_key_leaves_its_old_action_drives_after_a_restart_and_resets()
    {
        player.OpenPage(KeysPage);
        // The click on Zoom1 comes while MoveForward1 is listening and must not take over: Space
        // goes to MoveForward1. Space was the key of Fire1, which is left without one.
        player.Play("click MoveForward1 click Zoom1 hold Space 0");
        Assert.Equal(
            ["Space", "Not assigned", "Left Shift"],
            ((string[])["MoveForward1", "Fire1", "Zoom1"]).Select(player.TextOf)
        );
        // Listening has to end by itself within 5.1 seconds, so J comes too late and Zoom1 keeps
        // its key.
        player.Play("click Zoom1 wait 5.1 hold J 0");
        Assert.Equal("Left Shift", player.TextOf("Zoom1"));
        player.Play("click btnSaveKeys");

        // A reset that is not saved is forgotten.
        player.OpenPage(KeysPage);
        player.Play("click btnResetKeys");
        player.Restart();
        player.EnterBattle();
        // After the restart the old key no longer moves the tank and the new one does. The gun is
        // still loaded afterwards, so Space has stopped firing.
        Assert.InRange(player.DistanceDriven("hold W 1"), 0, 0.3);
        Assert.InRange(player.DistanceDriven("hold Space 1"), 3, 12);
        Assert.True(player.IsLoaded);

        player.Restart();
        player.OpenPage(KeysPage);
        player.Play("click btnResetKeys click btnSaveKeys");
        player.OpenPage(KeysPage);
        Assert.Equal("W", player.TextOf("MoveForward1"));
    }

    [Fact]
    public void While_a_label_listens_fixed_keys_are_ignored_and_escape_ends_only_the_listening()
    {
        player.OpenPage(KeysPage);
        // Left Control, Tab and T are passed over without ending the listening, and K is the first
        // key that is taken.
        player.Play("click Fire2 hold LeftControl 0 hold Tab 0 hold T 0 hold K 0");
        Assert.Equal("K", player.TextOf("Fire2"));

        // The first Escape stops the listening but leaves the page open, so J changes nothing.
        // With no label listening, the next Escape leaves the page.
        player.Play("click Zoom1 hold Escape 0 wait 0.5 hold J 0");
        Assert.Equal(KeysPage, player.Client.Get(() => GUIPager.ActivePageName));
        Assert.Equal(("K", "Left Shift"), (player.TextOf("Fire2"), player.TextOf("Zoom1")));
        player.Play("hold Escape 0 until page MainMenu");
    }

    [Fact]
    public void A_key_is_shown_by_what_is_printed_on_it_and_stored_by_its_place()
    {
        player.Play("until page MainMenu");
        // The prints are changed before the page opens, because its labels are to show them: the
        // key in the place of W now reads Z.
        player.Client.Do(() =>
        {
            InputQueue.SetPrint(Key.W, 'Z');
            InputQueue.SetPrint(Key.Semicolon, 'M');
        });
        player.OpenPage(KeysPage);
        player.Play("click Fire2 hold Semicolon 0");
        Assert.Equal(("Z", "M"), (player.TextOf("MoveForward1"), player.TextOf("Fire2")));

        player.Play("click btnSaveKeys");
        var stored = player.Client.Get(() => SettingsStore.GetText(MapKey));
        // The map holds the places W and Semicolon, not the printed Z and M, so a binding stays on
        // its key when the print changes.
        Assert.Contains("key=\"W\"", stored);
        Assert.Contains("key=\"Semicolon\"", stored);
    }

    [Fact]
    public void Every_key_that_can_be_bound_has_a_name_of_its_own_in_every_language() =>
        Isolated.Run(() =>
        {
            SceneObject.Create("Services").With(new Dispatcher(), new Localizer());
            foreach (var language in Enum.GetValues<Localizer.LocalizationLanguage>())
            {
                Localizer.Language = language;
                string[] names =
                [
                    .. Enum.GetValues<Key>()
                        .Where(key => !DefaultBindings.IsFixed(key) && key is not (Key.None or Key.RightSuper))
                        .Select(KeyNames.Of),
                ];
                // Dropping duplicates must change nothing. Names such as A, B, B would shrink to
                // A, B and fail, since a player could not tell two such keys apart.
                Assert.Equal(names.Distinct(), names);
            }
        });

    [Fact]
    public void A_damaged_key_map_gives_way_to_the_default_one()
    {
        // The sound map is read at the main menu, by which time the game has stored one. The cases
        // are made from it.
        player.Play("until page MainMenu");
        var sound = player.Client.Get(() => SettingsStore.GetText(MapKey));
        (string Text, string Forward)[] cases =
        [
            (sound.Replace("key=\"W\"", "key=\"I\""), "I"),
            (sound[..^40], "W"),
            (sound.Replace("key=\"W\"", "key=\"Pedal\""), "W"),
            ("""<ControllerMap kind="Keyboard" category="1" layout="0" />""", "W"),
        ];
        foreach (var (text, forward) in cases)
        {
            player.Client.Do(() => SettingsStore.SetText(MapKey, text));
            player.OpenPage(KeysPage);
            Assert.Equal(forward, player.TextOf("MoveForward1"));
            // Cancelling leaves the page without saving and leads back to the main menu, for which
            // the next `OpenPage` waits.
            player.Play("click btnCancelKeys");
        }
    }

    [Fact]
    public void The_tuning_page_offers_the_joystick_only_with_a_touch_screen_and_stores_only_what_is_saved()
    {
        player.OpenPage(AdvancedSettingsUserInput.PageName);
        Assert.False(
            player.Client.Get(() => ScreenReport.IsShown("btnJoystickTab") || ScreenReport.IsShown("TurretType"))
        );

        using var toucher = new Cockpit(touch: true);
        float DeadZone() => toucher.Client.Get(() => ControlSettings.MoveDeadZoneX.Value);
        toucher.OpenPage(AdvancedSettingsUserInput.PageName);
        // A click on the slider would set a value near its middle. Cancelling must drop it, so the
        // dead zone stays at 0.07, while the same click followed by saving gives about 0.5.
        toucher.Play("click btnJoystickTab click sldSteeringZone click btnCancelTuning");
        Assert.Equal(0.07f, DeadZone());
        toucher.Play("until page MainMenu click btnSettings click tabControls click btnAdvancedInput wait 0.5");
        Assert.True(toucher.Client.Get(() => ScreenReport.IsShown("TurretType")));
        toucher.Play("click btnJoystickTab click sldSteeringZone click btnSaveTuning");
        Assert.Equal(0.5f, DeadZone(), 0.02f);
    }

    [Fact]
    public void The_hangar_arranges_the_battle_s_buttons()
    {
        player.OpenPage("BattleSettings");
        var designed = player.RectOf("btnCenterTurret").Center;
        player.Drag("Handle_rotationView", new(400, 300));
        player.Play("click btnCancelLayout wait 0.5");
        // The page is set directly, since `OpenPage` would first wait for the main menu.
        player.Client.Do(() => GUIPager.SetActivePage("BattleSettings", false, true));
        player.Play("wait 0.5");
        // The comparison is exact: a cancelled drag may not shift the button at all.
        Assert.Equal(designed, player.RectOf("btnCenterTurret").Center);

        player.Drag("Handle_autoMove", new(900, 300));
        player.Play("click btnSaveLayout");
        player.Restart();
        player.EnterBattle();
        // The handle dragged in the hangar decides where the cruise button lies in battle, to
        // within one pixel, even after a restart.
        Assert.Equal(0, Vector2.Distance(new(900, 300), player.RectOf("btnCruise").Center), 1f);
    }

    [Fact]
    public void The_mouse_aims_after_saving_the_settings_and_after_a_start_on_a_touch_screen()
    {
        bool MouseAims() => player.Client.Get(() => ControlSettings.IsMouseControlled);
        player.OpenPage(Settings.PageName);
        // Submitting the page untouched must not switch mouse control off.
        player.Client.Do(() => Settings.Instance!.Submit());
        Assert.True(MouseAims());

        // Stores what an earlier start with a touch screen would leave behind, then lets the game
        // choose again on a device without one.
        player.Client.Do(() =>
        {
            SettingsStore.SetBool("HadTouchScreen", true);
            SettingsStore.SetBool("MouseControl", false);
            ControlSettings.ChooseForDevice();
        });
        Assert.True(MouseAims());
    }

    [Fact]
    public void The_keys_page_stays_open_at_its_first_use_and_outlives_a_label_without_a_binding()
    {
        player.Play("until page MainMenu");
        // Without this entry the next opening counts as the first use of the page.
        player.Client.Do(() => SettingsStore.Delete("BindingSetted5082017"));
        player.OpenPage(KeysPage);
        player.Client.Do(() =>
        {
            var page = Stage.Find<UserRemapKeyboard>()!;
            // A copy of the first label with another slot stands for a label that has no binding.
            // J must then neither break the page nor rebind MoveForward1, and Fire2 can still be
            // bound.
            page.ClickButton(page.labels[0] with { Slot = 2 });
        });

        player.Play("hold J 0 click Fire2 hold K 0");
        Assert.Equal(("W", "K"), (player.TextOf("MoveForward1"), player.TextOf("Fire2")));
    }

    public void Dispose() => player.Dispose();
}
