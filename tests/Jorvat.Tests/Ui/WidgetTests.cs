/*
 * Checks single widgets of the interface by numbers: layouts, bars, badges, menus, animations and
 * pictures. Each test builds its few objects in code inside Isolated.Run, lets frames or seconds
 * pass with Tick or Pass, and compares positions, sizes or visibility. Block supplies plain
 * sprites of a known size, from which the expected values can be worked out by hand.
 */
using Jorvat.Game.Ui;
using Jorvat.Scenes.Ui;
using Jorvat.Spares.Ui;

namespace Jorvat.Tests.Ui;

public class WidgetTests
{
    /// <summary>
    /// The reference spans -100 to 100, and the members take 5 + 40 + 5 and 5 + 60 + 5, together
    /// 120. Position 0 starts at -100, 1 at -60 and 2 at -20, which puts the first member at -95,
    /// -55 and -15. Position 3 sends them to opposite ends: the first ends 5 before the right edge
    /// (100 - 5 - 40 = 55), and the second starts 5 after the left one.
    /// </summary>
    [Theory]
    [InlineData(0, -95, -45), InlineData(1, -55, -5), InlineData(2, -15, 35), InlineData(3, 55, -95)]
    public void A_row_is_aligned_on_its_reference(int position, float firstLeft, float secondLeft) =>
        Isolated.Run(() =>
        {
            var (first, second) = (Block(40, 10), Block(60, 10));
            Kit.Group("Row", first, second)
                .Spawn()
                .Add(
                    new HorizontalLayout
                    {
                        alignOn = Block(200, 10),
                        position = (HorizontalLayout.HorizontalPositions)position,
                        objectsToAlign = [new(first, 5, 5), new(second, 5, 5)],
                    }
                )
                .Align();
            Assert.Equal((firstLeft, secondLeft), (first.WorldRect.Left, second.WorldRect.Left));
        });

    /// <summary>
    /// The reference spans 100 down to -100. The first member has 3 above and 7 below it, so the
    /// column is 3 + 40 + 7 + 60 = 110 high. At the top the first begins at 100 - 3 = 97 and the
    /// second at 97 - 40 - 7 = 50. The middle starts the column at 55, the bottom at 10.
    /// </summary>
    [Theory]
    [InlineData(VerticalLayout.VerticalPositions.Top, 97, 50)]
    [InlineData(VerticalLayout.VerticalPositions.Middle, 52, 5)]
    [InlineData(VerticalLayout.VerticalPositions.Bottom, 7, -40)]
    public void A_column_stacks_its_shown_members_within_its_reference(
        VerticalLayout.VerticalPositions position,
        float firstTop,
        float secondTop
    ) =>
        Isolated.Run(() =>
        {
            var (first, hidden, second) = (Block(10, 40), Block(10, 500), Block(10, 60));
            // Were it counted, its height of 500 would push the column far out of the reference.
            hidden.SceneObject.IsActive = false;
            Kit.Group("Column", first, hidden, second)
                .Spawn()
                .Add(
                    new VerticalLayout
                    {
                        alignOn = Block(10, 200),
                        position = position,
                        objectsToAlign = [new(first, 7, 3), new(hidden), new(second)],
                    }
                )
                .Align();
            Assert.Equal((firstTop, secondTop), (first.WorldRect.Top, second.WorldRect.Top));
        });

    [Fact]
    public void An_aligner_closes_the_gap_of_a_hidden_member_and_a_layout_without_reference_only_logs() =>
        Isolated.Run(() =>
        {
            var (first, second) = (Block(10, 40), Block(10, 60));
            Kit.Group("Column", first, second)
                .Spawn()
                .Add(
                    new UniAligner
                    {
                        alignOn = Block(10, 200),
                        isVertical = true,
                        objectsToAlign = [new(first, 0, 10), new(second)],
                    }
                );
            Isolated.Tick();
            // 100 for the top of the reference, less the 40 of the first member and its gap of 10.
            Assert.Equal(50, second.WorldRect.Top);
            first.SceneObject.IsActive = false;
            // No tick lies between hiding and checking, so the new place must be there at once.
            // The gap of 10 goes along with the member.
            Assert.Equal(100, second.WorldRect.Top);

            // Without a reference, Align must log one error and return instead of throwing.
            new SceneObject("Loose").Add(new VerticalLayout { objectsToAlign = [] }).Align();
            Assert.Contains("Missing Reference 'alignOn'", Isolated.TakeErrors().Single());
        });

    /// <summary>
    /// The two soft ends of 10 are always drawn, and the share applies to the 200 between them: 0.5
    /// gives 20 + 100 = 120. A minimum of 150 raises that to 150, a share of 1.4 counts as 1 and
    /// gives 220, and a share close to zero hides the filler, which the check reads as length 0.
    /// </summary>
    [Theory]
    [
        InlineData(0.5f, 0, false, 120),
        InlineData(0.5f, 150, false, 150),
        InlineData(1.4f, 0, true, 220),
        InlineData(5e-7f, 0, false, 0)
    ]
    public void A_bar_fills_between_its_soft_ends(float share, float shortest, bool tiled, float length) =>
        Isolated.Run(() =>
        {
            var filler = Block(1, 10);
            // Percentage is assigned after the initializer because setting it sizes the filler,
            // for which the other values must already be in place.
            new ProgressBar
            {
                fillerSliced = tiled ? null : filler,
                fillerTiled = tiled ? filler : null,
                fullSize = 220,
                leftGradientBorder = 10,
                rightGradientBorder = 10,
                minFillerLength = shortest,
            }.Percentage = share;
            Assert.Equal(length, filler.SceneObject.IsActive ? filler.Width : 0);
        });

    [Fact]
    public void A_badge_keeps_one_pulse_however_often_it_changes() =>
        Isolated.Run(() =>
        {
            var badge = Kit.Counter("Badge");
            badge.SceneObject.Spawn();
            badge.Value = 1;
            Isolated.Pass(1);
            // The value changes again one second after the first change. The badge must be at rest
            // 3.2 seconds after the first change and pulsing at 4.2.
            badge.Value = 2;
            Isolated.Pass(2.2);
            Assert.False(badge.tweenBase!.IsTweenInProgress);
            Isolated.Pass(1);
            Assert.True(badge.tweenBase.IsTweenInProgress);
            // A negative value is shown as an exclamation mark and does not hide the badge.
            badge.Value = -1;
            Assert.Equal(("!", true), (badge.lblValue.Text, badge.SceneObject.IsActive));
        });

    [Fact]
    public void A_context_menu_gets_its_height_and_rows_back_after_it_was_smallest() =>
        Isolated.Run(() =>
        {
            List<ContextMenuItem> items =
            [
                .. "abc".Select(
                    (name, row) =>
                        Kit.Group($"{name}")
                            .At(0, -75 * row)
                            .Add(new ContextMenuItem { textMesh = new(), uiItem = new() })
                ),
            ];
            // Three rows of 75 lie at 0, -75 and -150 on a background of 245. With two hidden, 245
            // - 150 = 95 would be left, which the minimum raises to 120.
            var menu = new ContextMenu
            {
                wrapper = new("Wrapper"),
                sprBg = Block(100, 245),
                sprHover = Block(100, 75),
                minSprBgHeight = 120,
                menuItems = items,
            };
            menu.HideMenuItem("a");
            menu.HideMenuItem("b");
            Assert.Equal((120, 0), (menu.sprBg.Height, items[2].SceneObject.Position.Y));
            menu.ShowMenuItem("a");
            menu.ShowMenuItem("b");
            // Adding two rows to the raised 120 would give 270, so the height must be worked out
            // from the full 245 and not from the present one.
            Assert.Equal((245, -150), (menu.sprBg.Height, items[2].SceneObject.Position.Y));
        });

    [Fact]
    public void The_scores_box_comes_back_open_and_stays_put_when_scores_arrive_again() =>
        Isolated.Run(() =>
        {
            // Stored before the box is created, which reads it as its state from the last time:
            // open, at place 0.
            SettingsStore.SetBool(AnimatedWindow.REGKEY_SCORES_BOX_STATE, true);
            var box = SceneObject
                .Create("Box")
                .Add(
                    new AnimatedWindow
                    {
                        deltaPosition = new(300, 0, 0),
                        arrowIsOpened = new("Open"),
                        arrowIsClosed = new("Closed"),
                        button = Block(10, 10).Pressable(),
                    }
                );
            // Each round sends the event again and checks that the box has not moved because of
            // it, then clicks to toggle it for the next round. The places therefore go from open
            // (0) to closed (300) and back to open.
            foreach (float place in new[] { 0, 300, 0 })
            {
                Dispatcher.Send(EventId.ScoresBoxActivated);
                Isolated.Pass(1);
                Assert.Equal(place, box.SceneObject.LocalPosition.X);
                box.OnClick();
            }
        });

    [Theory]
    [InlineData("Blink"), InlineData("Rotator"), InlineData("Bounce"), InlineData("Shake"), InlineData("Scaling")]
    public void An_animated_step_moves_its_target_and_puts_it_back(string mode) =>
        Isolated.Run(() =>
        {
            // Half transparent, so that an animation ending at full opacity instead of the former
            // value would be noticed.
            var sprite = Block(10, 10).Tinted(Color.White.WithAlpha(0.5f));
            var start = Look();
            var controller = sprite
                .SceneObject.Spawn()
                .Add(
                    new AnimUIController
                    {
                        Animations = [new(sprite.SceneObject, Enum.Parse<AnimUIComponent.AnimMode>(mode), 1)],
                        IsAutomatically = true,
                    }
                );
            // Looks once in the middle of the step and, 40 ticks later, once after its end.
            Isolated.Tick(25);
            Assert.NotEqual(start, Look());
            // Scaling must leave the depth axis alone.
            Assert.Equal(1, sprite.SceneObject.LocalScale.Z);
            Isolated.Tick(40);
            Assert.Equal((start, false), (Look(), controller.IsAnimating));

            (Matrix4x4, float) Look() => (sprite.SceneObject.WorldMatrix, sprite.Alpha);
        });

    /// <summary>
    /// Each kind is looked at after 0.2 seconds, when it must have changed something, and after one
    /// second, when all must be as before. Look covers the matrix of the target and the visibility
    /// of the lamp, since blinking changes only the lamp.
    /// </summary>
    [Theory]
    [
        InlineData("scale"),
        InlineData("shake"),
        InlineData("blink"),
        InlineData("press"),
        InlineData("loop"),
        InlineData("slide")
    ]
    public void A_tween_changes_its_object_and_ends_where_it_began(string kind) =>
        Isolated.Run(() =>
        {
            var lamp = Kit.Group("Lamp").Hidden();
            // Placed away from the origin, so that a tween ending at zero instead of the former
            // place would fail.
            var target = Kit.Group("Target", lamp).At(30, 40);
            var start = Look();
            Component tween = kind switch
            {
                "scale" => new TweenScale(),
                "shake" => new TweenShake { animationType = TweenShake.AnimationType.Periodic },
                "blink" => new TweenBlink { objectsToAnimate = [lamp] },
                "press" => new ScaleTween { tweenDuration = 0.3f },
                "loop" => new AnimationScale { _endValueScale = 2, _scalingDuration = 0.7f },
                _ => new SmoothTransformPosition { deltaStartpos = new(300, 0, 0) },
            };
            // Only the kinds derived from TweenBase are told to play. The others start by
            // themselves once they are in the scene.
            target.With(tween).Spawn();
            (tween as TweenBase)?.Play();
            Isolated.Pass(0.2);
            Assert.NotEqual(start, Look());

            Isolated.Pass(0.8);
            // Blink and loop do not end on their own, so they are switched off here, and that must
            // restore the start. For the other kinds the line leaves the component enabled.
            tween.Enabled = kind is not ("blink" or "loop");
            Assert.Equal(start, Look());

            (Matrix4x4, bool) Look() => (target.WorldMatrix, lamp.IsActive);
        });

    [Fact]
    public void The_switcher_leaves_one_button_to_press() =>
        Isolated.Run(() =>
        {
            List<UIButton> buttons =
            [
                .. "ab".Select(name =>
                    Kit.Group($"{name}").Add(new UIButton { uiItem = new(), depthMask = Kit.Group("Mask").Hidden() })
                ),
            ];
            SceneObject.Create("Switcher").Add(new PanelBtnsSwitcher { hangarBtnsList = buttons });
            // The switcher needs a frame to start before its static method is used.
            Isolated.Tick();
            PanelBtnsSwitcher.SetActiveJustThisBtn("b", true);
            // For a both the item and the mask must be off, for b both on.
            Assert.Equal(
                [(false, false), (true, true)],
                buttons.Select(button => (button.uiItem.Enabled, button.depthMask.IsActive))
            );
        });

    [Fact]
    public void A_picture_is_loaded_by_its_path_and_a_missing_one_is_reported() =>
        Isolated.Run(() =>
        {
            var picture = Block(10, 10).Hidden();
            var loader = Kit.Group("Loader", picture)
                .Add(new SpriteFromResources { sprFromTex = picture, texName = "Nowhere" });
            loader.SceneObject.Spawn();
            // The error has to name the full path below Assets/Resources, and the picture stays
            // hidden instead of appearing empty.
            Assert.Contains("Assets/Resources/Nowhere", Isolated.TakeErrors().Single());
            Assert.False(picture.SceneObject.IsActive);

            Resources.Register("Pictures/Red", () => Texture.Paint(1, 1, (_, _) => Theme.Red));
            // The size comes from the arguments and not from the texture of 1 by 1, and loading
            // also makes the hidden picture visible.
            loader.SetTexture("Pictures/Red", 300, 200);
            Assert.Equal(
                (true, true, new Vector2(300, 200)),
                (picture.SceneObject.IsActive, picture.Texture is not null, picture.Size)
            );
        });

    /// <summary>
    /// The sprite is centred on the origin: a width of 200 spans -100 to 100, on which the expected
    /// numbers of the layout tests rest.
    /// </summary>
    static Sprite Block(float width, float height) => Kit.Fill(Color.White, width, height);
}
