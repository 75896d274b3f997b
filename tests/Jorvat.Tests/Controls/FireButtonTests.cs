/*
 * Checks the colours that fire buttons take when pressed, reloading or called to launch. Each test
 * builds a button on bare icons inside Isolated.Run, moves it with simulated clicks or dispatched
 * events, and reads the state back from sprite colours. For blinking, ColoursShown steps through
 * frames and collects the colours seen, so the button has to exist before the event that starts
 * it.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Controls;
using Jorvat.Game.Vehicle;
using Jorvat.Scenes.Ui;
using Jorvat.Spares.Controls;

namespace Jorvat.Tests.Controls;

/// <summary>The fire buttons of the other interfaces, which no scene of this one holds.</summary>
public sealed class FireButtonTests
{
    /// <summary>
    /// All four differ, so a sprite's colour alone tells which of the button's states was applied.
    /// </summary>
    static readonly Color Normal = Color.White,
        Dim = Color.Black,
        Pushed = Color.Green,
        Alarm = Color.Red;

    [Fact]
    public void A_tinted_button_tells_a_press_from_one_on_an_empty_gun_until_its_own_weapon_has_reloaded() =>
        Isolated.Run(() =>
        {
            var (face, centre) = (Kit.Icon("dot"), Kit.Icon("dot"));
            var button = SceneObject
                .Create("Fire")
                .Add(
                    new FireButtonDX
                    {
                        fireButton = face.Pressable(),
                        sprFireButton = face,
                        bg = face,
                        sprCenterFireButton = centre,
                        normalColor = Normal,
                        normalPushedColor = Pushed,
                        reloadingColor = Dim,
                        reloadingPushedColor = Alarm,
                    }
                );

            button.SimulateClick();
            Assert.Equal((Pushed, Pushed), (face.Color, centre.Color));
            // Pressed while reloading, the button must turn Alarm rather than Pushed. The event
            // for IRCM has to leave the reload running, which the second click proves; only the
            // one for ShellType.Usual brings Normal back.
            button.SimulateReloading();
            Dispatcher.Send(EventId.WeaponReloaded, new EventInfo_I((int)ShellType.IRCM));
            button.SimulateClick();
            Assert.Equal(Alarm, face.Color);
            Dispatcher.Send(EventId.WeaponReloaded, new EventInfo_I((int)ShellType.Usual));
            Assert.Equal((Normal, false), (face.Color, button.IsReloading));
        });

    [Theory]
    [InlineData(true), InlineData(false)]
    public void A_button_blinks_from_the_call_for_a_launch_until_the_launch(bool missile) =>
        Isolated.Run(() =>
        {
            SceneObject.Create("Routines").Add<RoutineHelper>();
            var back = Kit.Icon("dot");
            SceneObject.Create("Fire").Add(missile ? MissileButton(back) : FlareButton(back));
            // Read before the event, so the last check compares with the button's own resting
            // colour instead of presuming which one it is.
            var rest = back.Color;

            Dispatcher.Send(missile ? EventId.SACLOSLaunchRequired : EventId.IRCMLaunchRequired, new EventInfo_B(true));
            // The order counts too: Dim has to be seen first and Alarm after it.
            Assert.Equal([Dim, Alarm], ColoursShown(back));

            if (missile)
                Dispatcher.Send(
                    EventId.SecondaryWeaponUsed,
                    new EventInfo_III(BattleController.MyPlayerId, (int)ShellType.Missile_SACLOS, 2)
                );
            else
                Dispatcher.Send(EventId.IRCMLaunched, new EventInfo_SimpleEvent());
            Assert.Equal([rest], ColoursShown(back));
        });

    static Color[] ColoursShown(Sprite sprite)
    {
        List<Color> shown = [];
        // Each colour is read before its tick, so the first sample shows the state the event
        // itself left. Thirty samples must cover both phases of a blink, and after the launch they
        // must all agree.
        for (var frame = 0; frame < 30; frame++, Isolated.Tick())
            shown.Add(sprite.Color);
        return [.. shown.Distinct()];
    }

    /// <summary>
    /// One sprite serves as press target, button and background, so a tint given to any of these
    /// roles shows up in ColoursShown.
    /// </summary>
    static FireButtonBase MissileButton(Sprite back) =>
        new FireButtonTVX
        {
            fireButton = back.Pressable(),
            sprFireButton = back,
            sprBg = back,
            lblTimer = Kit.Text("Timer"),
            sprMachineGunIcon = Kit.Icon("dot"),
            sprMissileIcon = Kit.Icon("dot"),
            normalColor = Normal,
            inactiveColor = Dim,
            alertColor = Alarm,
        };

    static FireButtonBase FlareButton(Sprite back) =>
        new IRCMButtonTVX
        {
            fireButton = back.Pressable(),
            sprFireButton = back,
            sprBg = back,
            lblTimer = Kit.Text("Timer"),
            sprIRCMIcon = Kit.Icon("dot"),
            additionalElementsWrapper = new("Extras"),
            normalColor = Normal,
            inactiveColor = Dim,
            alertColor = Alarm,
            pushedColor = Pushed,
        };
}
