/*
 * Checks how touches become taps, how presses in a row are counted, and how a screen control
 * reports its state. The tests run inside Isolated.Run, and the first two move time on with
 * Isolated.Pass. The last one switches a scene object off and on around a change.
 */
using Jorvat.Game.Controls;
using Jorvat.Scenes.Ui;
using Jorvat.Spares.Controls;

namespace Jorvat.Tests.Controls;

/// <summary>How presses are counted and passed on.</summary>
public sealed class PressTests
{
    [Theory]
    [InlineData(0.1, 0.2, false, true), InlineData(0.1, 0.6, true, false), InlineData(0.5, 0.1, false, false)]
    public void Two_short_touches_are_a_double_tap_only_in_quick_succession(
        double held,
        double gap,
        bool single,
        bool twice
    ) =>
        Isolated.Run(() =>
        {
            var taps = new TapClassifier();
            // The gap also passes after the second touch, so the flags are read once it is over.
            // Touches of 0.1 make a double tap with gaps of 0.2 but a single one with gaps of 0.6;
            // held for 0.5, they make neither.
            for (var touch = 0; touch < 2; touch++)
            {
                taps.Begin();
                Isolated.Pass(held);
                taps.End();
                Isolated.Pass(gap);
            }
            Assert.Equal((single, twice), (taps.OneTap, taps.DoubleTap));
        });

    [Fact]
    public void A_pause_ends_a_run_of_presses() =>
        Isolated.Run(() =>
        {
            var wrapper = SceneObject.Create("Input").Add<InputWrapper>();
            foreach (var (pause, count) in ((double, int)[])[(1, 1), (0.2, 2), (0.2, 3), (0.3, 1)])
            {
                // Asking for the interaction is itself the press that is counted, so it may be
                // called only once a round. Pauses of 0.2 carry the count to 3, and 0.3 starts it
                // again at 1.
                Isolated.Pass(pause);
                Assert.Equal(count, wrapper.GetInteraction(ActionNames.FirePrimary).MultipleClicksCount);
            }
        });

    [Fact]
    public void A_control_deactivated_while_it_is_off_shows_that_when_it_comes_back() =>
        Isolated.Run(() =>
        {
            var face = Kit.Icon("dot");
            var control = SceneObject
                .Create("Control")
                .Add(
                    new BaseScreenControl
                    {
                        uiItem = face.Pressable(),
                        controlSprite = face,
                        colorDisabledState = Color.Black,
                    }
                );
            Assert.Equal(Color.White, face.Color);
            control.SceneObject.IsActive = false;
            List<bool> told = [];
            control.StateChangedAction += (_, active) => told.Add(active);

            control.Deactivate();
            // Listeners hear nothing while the object is off. Switching it on delivers the
            // held-back false, and Activate then adds true.
            Assert.Empty(told);
            control.SceneObject.IsActive = true;
            Assert.Equal(Color.Black, face.Color);
            control.Activate();
            Assert.Equal([false, true], told);
        });
}
