/*
 * Follows raw input through the binding maps to the named actions of a player. Configure binds
 * keyboard, mouse and a virtual touch controller to the same two actions, Drive and Fire. The
 * tests then queue events or write to the touch controller, run a frame with Isolated.Tick, and
 * read buttons and axes; input is not seen before that tick. One test also sends maps and
 * behaviours through their XML form.
 */
namespace Jorvat.Tests.Engine;

public class InputMappingTests
{
    /// <summary>
    /// The action ids 0, 4 and 13 leave gaps, so an id cannot pass for a place in the list of
    /// actions.
    /// </summary>
    const int Drive = 0;
    const int Fire = 4;
    const int Back = 13;
    const int Tank = 1;

    [Fact]
    public void Sources_join_into_one_action_whose_edges_last_one_frame() =>
        Isolated.Run(() =>
        {
            var player = Configure();
            (Action Deed, string Fire, float Drive)[] frames =
            [
                (() => InputQueue.SetKey(Key.Space, true), "down held", 0),
                (() => InputQueue.SetButton(MouseButton.Left, true), "held", 0),
                (() => InputQueue.SetKey(Key.Space, false), "held", 0),
                (() => InputQueue.SetButton(MouseButton.Left, false), "up", 0),
                (() => InputQueue.SetKey(Key.W, true), "", 1),
                (() => InputQueue.SetKey(Key.E, true), "", 1),
                (() => InputQueue.SetKey(Key.S, true), "", 0),
                (() => InputQueue.TurnWheel(1), "down held", 0),
                (() => InputQueue.SetKey(Key.F, true), "up", 0),
                (() => InputQueue.SetKey(Key.LeftShift, true), "down held", 0),
                (() => player.Maps.SetEnabled("Tank", false), "up", 0),
            ];
            // Keys stay down from row to row until a row releases them. The mouse button joins
            // Space without a second "down", and "up" comes only when both are released. W and E
            // together still give 1, and S brings that to 0, where a plain sum of 1 + 1 - 1 would
            // give 1. A wheel notch is held for one frame, so the "up" in the row of F belongs to
            // the wheel; F itself fires only with Shift.
            foreach (var (deed, fire, drive) in frames)
            {
                deed();
                Isolated.Tick();
                // The space between the parts is trimmed away when only one of them is present, so
                // " up" becomes "up".
                var state =
                    $"{(player.GetButtonDown("Fire") ? "down" : "")} {(player.GetButton("Fire") ? "held" : "")}{(player.GetButtonUp("Fire") ? "up" : "")}";
                Assert.Equal((fire, drive), (state.Trim(), player.GetAxis("Drive")));
            }
            Assert.False(player.GetButton("Unknown"));
        });

    [Fact]
    public void The_virtual_controller_is_read_in_the_same_frame_and_released_when_its_writer_stops() =>
        Isolated.Run(() =>
        {
            var player = Configure();
            var touch = player.FindController("touch")!;
            List<ControllerKind> changes = [];
            InputMapping.LastActiveKindChanged += changes.Add;
            (Action Write, bool Fire, float Drive)[] writers =
            [
                (() => touch.SetAxis("Stick", -0.4f), false, -0.4f),
                (() => touch.SetAxis("Stick", 7), false, 1),
                (() => touch.SetButton("Trigger", true), true, 0),
                (() => touch.SetAxis("Stick", float.NaN), false, 0),
                (() => touch.SetButtonById(31, true), true, 0),
                (() => touch.SetButtonAt(0, true), true, 0),
                (() => touch.SetButtonAt(5, true), false, 0),
            ];
            // The axis is cut to 1 when 7 is written, and NaN counts as 0. Trigger can be reached
            // by its name, its id 31 or its place 0 among the buttons; place 5 does not exist and
            // is ignored.
            foreach (var (write, fire, drive) in writers)
            {
                // The writer is attached for one tick only. It runs within the frame, so its value
                // is read in that same frame, and the next row shows that it did not linger.
                InputMapping.SourcesUpdating += write;
                Isolated.Tick();
                InputMapping.SourcesUpdating -= write;
                Assert.Equal((fire, drive), (player.GetButton("Fire"), player.GetAxis("Drive")));
            }
            InputQueue.SetKey(Key.W, true);
            Isolated.Tick(2);
            // Only a change of kind is announced: seven rows of touch input give one entry, and
            // the key gives the second.
            Assert.Equal([ControllerKind.Custom, ControllerKind.Keyboard], changes);
        });

    [Fact]
    public void Rebound_keys_come_back_from_their_text_and_damaged_texts_change_nothing() =>
        Isolated.Run(() =>
        {
            var player = Configure();
            var map = player.Maps.First(ControllerKind.Keyboard, Tank)!;
            map.Unbind(Key.W);
            map.Replace(map.BindingsOf(Fire)[0].Id, InputBinding.OfKey(Fire, Key.W));
            // Unbind keeps the place of W with Key.None instead of removing it. S is bound in the
            // negative direction and does not appear in this list.
            Assert.Equal([Key.None, Key.E], map.BindingsOf(Drive).Select(binding => binding.Key));
            // Menu is not user assignable, so Back is not in these texts. The first text is the
            // keyboard map; the second belongs to another controller and serves as a wrong one
            // below.
            string[] texts = [.. player.Maps.UserAssignable.Select(stored => stored.ToXml())];
            // Both keys stay down to the end, so each reading below shows which action they are
            // bound to at that moment.
            InputQueue.SetKey(Key.W, true);
            InputQueue.SetKey(Key.Escape, true);

            player.Maps.LoadDefaults(ControllerKind.Keyboard);
            string[] damaged =
            [
                "<Controller",
                "<Other/>",
                texts[0].Replace("\"W\"", "\"9999\""),
                texts[0].Replace("action", "x"),
                texts[1],
            ];
            player.Maps.LoadStored(InputController.OfKeyboard, damaged);
            Isolated.Tick();
            // Each bad text costs one warning and leaves the defaults in force, where W drives and
            // does not fire.
            Assert.Equal(damaged.Length, Isolated.TakeWarnings().Length);
            Assert.Equal((false, 1), (player.GetButton("Fire"), player.GetAxis("Drive")));

            player.Maps.LoadStored(InputController.OfKeyboard, [texts[0]]);
            Isolated.Tick();
            // W now fires as rebound, and Escape still works because loading the Tank map left the
            // Menu map alone.
            Assert.Equal(
                (true, 0, true),
                (player.GetButton("Fire"), player.GetAxis("Drive"), player.GetButton("Back"))
            );
            Assert.Equal(map.Bindings, player.Maps.First(ControllerKind.Keyboard, Tank)!.Bindings);

            Assert.True(player.Behaviors[0].ImportXml(new InputBehavior(0) { Sensitivity = 0.25f }.ToXml()));
            // The text is refused as a whole: its sensitivity of 1 is not taken over, so S gives
            // -0.25 and not -1.
            Assert.False(player.Behaviors[0].ImportXml("<InputBehavior deadZone='NaN' sensitivity='1'/>"));
            InputQueue.SetKey(Key.S, true);
            Isolated.Tick();
            Assert.Equal(-0.25f, player.GetAxis("Drive"));
        });

    static InputPlayer Configure()
    {
        var touch = new VirtualController(
            "touch",
            new(30, "Stick", ActionKind.Axis),
            new(31, "Trigger", ActionKind.Button)
        );
        // The order matters to the tests: W comes before E, and Space is the first binding of
        // Fire, the one that gets replaced.
        InputBinding[] keys =
        [
            InputBinding.OfKey(Drive, Key.W),
            InputBinding.OfKey(Drive, Key.E),
            InputBinding.OfKey(Drive, Key.S, AxisDirection.Negative),
            InputBinding.OfKey(Fire, Key.Space),
            InputBinding.OfKey(Fire, Key.F) with
            {
                Modifier = Key.LeftShift,
            },
        ];
        InputMapping.Configure(
            new()
            {
                Actions =
                [
                    new(Drive, "Drive", ActionKind.Axis),
                    new(Fire, "Fire", ActionKind.Button),
                    new(Back, "Back", ActionKind.Button),
                ],
                Categories =
                [
                    new(0, "Menu", IsUserAssignable: false, StartsEnabled: true),
                    new(Tank, "Tank", IsUserAssignable: true),
                ],
                VirtualControllers = [touch],
                DefaultMaps =
                [
                    new(InputController.OfKeyboard, 0, [InputBinding.OfKey(Back, Key.Escape)]),
                    new(InputController.OfKeyboard, Tank, keys),
                    new(
                        InputController.OfMouse,
                        Tank,
                        [
                            InputBinding.OfMouse(Fire, MouseElement.LeftButton),
                            InputBinding.OfMouse(Fire, MouseElement.WheelUp),
                        ]
                    ),
                    new(touch, Tank, [InputBinding.OfElement(Drive, 30), InputBinding.OfElement(Fire, 31)]),
                ],
            }
        );
        // Tank does not ask for StartsEnabled as Menu does, so it is switched on here; Drive and
        // Fire are bound in this category only.
        InputMapping.Players[1].Maps.SetEnabled("Tank", true);
        return InputMapping.GetPlayer(0);
    }
}
