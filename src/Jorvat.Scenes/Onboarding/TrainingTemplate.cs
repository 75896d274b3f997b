/*
 * Builds the whole battle tutorial as one template and returns the BattleTutorialTanks component
 * that runs it. Build collects the parts from the helper methods, puts swipe hint, sliding panel
 * and skip button on one screen page, and keeps the arrow beside that page, as it is a model and
 * not a widget. MessagePanel also makes the keyboard component, and this and the tutorial refer to
 * each other.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Onboarding;
using Jorvat.Game.Ui;
using Jorvat.Scenes.Hud;
using Jorvat.Scenes.Presentation;
using Jorvat.Scenes.Ui;

namespace Jorvat.Scenes.Onboarding;

/// <summary>What the battle tutorial adds to the HUD: the tutor's panel, the arrow, the skip button and the swipe hint.</summary>
public static class TrainingTemplate
{
    /// <summary>From the screen's upper edge to below the tutor's panel.</summary>
    public const float PanelFoot = BattleHud.Edge + PanelHeight;

    /// <summary>
    /// Besides the panel's size this sets how far the panel slides, and PanelFoot, which is public.
    /// </summary>
    const float PanelHeight = 148;
    const float MessageWidth = 500;

    /// <summary>
    /// The resources folder is read once, during registration, so the path does not follow a later
    /// change of it.
    /// </summary>
    public static void Register() =>
        Resources.RegisterTemplate(
            $"{GameManager.CurrentResourcesFolder}/GuiTemplates/Battle/Tutorials/BattleTutorial",
            Build
        );

    static BattleTutorial Build()
    {
        var panel = MessagePanel(out var message, out var keyboard);
        var slider = Slider(panel);
        var skip = SkipButton(out var skipItem);
        var swipe = SwipeHint();
        var arrow = BakedModels.Item("LessonArrow").Hidden();
        // CompassTilt sits on the outer arrow object and moves only its first child, so the baked
        // model needs at least one child. The outer object starts hidden.
        arrow.Add(new CompassTilt { Needle = arrow.Children[0] });
        var screen = Kit.Page("Screen", swipe, slider, skip).OnLayer(DrawLayer.Hud, 100);
        var root = Kit.Group("BattleTutorial", screen, arrow).With(keyboard);
        // The assignment closes the circle: the tutorial takes the keyboard part in its
        // initializer, and the keyboard part gets the finished tutorial, which is also the return
        // value.
        return keyboard.battleTutorial = root.Add(
            new BattleTutorialTanks
            {
                goalDistanceMoveLesson = 25,
                goalShoots = 2,
                arrow = arrow,
                emersion = slider,
                messagePanel = panel.SceneObject,
                lblTutorMessage = message,
                skipLessonButton = skip,
                skipTutorButton = skipItem,
                battleTutorial_PC_Part = keyboard,
                swipeLessonAnimation = swipe,
                anchors = [screen],
                assignCameraToAnchors = true,
            }
        );
    }

    static StackLayout MessagePanel(out Label message, out BattleTutorial_PC_Part keyboard)
    {
        var keys = Kit.Sprite("arrowBtns").Named("Keys").Hidden();
        message = Kit.Text("lblTutorMessage", style: Theme.Heading)
            .Aligned(Anchor.MiddleLeft)
            .Wrapped(MessageWidth)
            .At(Theme.Margin, 0)
            .Holding(keys);
        // The frame starts as wide as the message's wrapping width. StretchImageByText then gets
        // it to fit to the text, with a margin at both ends and the height left alone.
        var frame = Kit.Sprite("panel", MessageWidth, PanelHeight).Aligned(Anchor.MiddleLeft).Holding(message);
        // The two pictures are hidden singly and the row as a whole. The "or" labels are hidden
        // only through the row, so showing the row alone brings up the labels without their
        // pictures.
        var alternatives = Kit.Row(
                Or().As(out var orMouse),
                Kit.Sprite("mouse").Hidden().As(out var mouse),
                Or().As(out var orOtherKeys),
                Kit.Sprite("wasdBtns").Named("OtherKeys").Hidden().As(out var otherKeys)
            )
            .Named("Alternatives")
            .Pad(20, 0)
            .Sized(0, PanelHeight)
            .Backed("panel")
            .Hidden();
        keyboard = new BattleTutorialTanks_PC
        {
            imageStretcher = message.SceneObject.Add(
                new StretchImageByText
                {
                    _spr = frame,
                    addToTextLength = 2 * Theme.Margin,
                    dontStretchHeight = true,
                }
            ),
            spr = keys,
            sprAlt = otherKeys,
            sprMouse = mouse,
            orMouse = orMouse.SceneObject,
            orAlt = orOtherKeys.SceneObject,
            alternatives = alternatives.SceneObject,
        };
        var portrait = Kit.Sprite("slot_selected", PanelHeight, PanelHeight)
            .Holding(Kit.Icon(TutorialSprite.CharacterTexture, PanelHeight - 8));
        return Kit.Row(portrait, frame, alternatives).Named("MessagePanel").Gap(6);

        static Label Or() => Kit.Label("lblTutorOr", Theme.Strong).Tinted(Theme.Soft);
    }

    /// <summary>Drops the panel in from above the screen, to the right of the purse.</summary>
    static ClipPlayer Slider(StackLayout panel)
    {
        const float Duration = 0.4f;
        // Positions are of the panel's centre. Hidden, it is 148 above the screen's edge, so its
        // lower edge is still 74 outside. Shown, it lies half a height below the margin, and its
        // foot is at PanelFoot.
        Vector3 hidden = new(0, PanelHeight, 0);
        Vector3 shown = new(0, -BattleHud.Edge - PanelHeight / 2, 0);
        // The clip finds the panel by its object name, so the panel must be named before this. It
        // drops 12 too far by 0.28 seconds and settles back in the remaining 0.12.
        var clip = new MotionClip("emersion").Position(
            panel.SceneObject.Name,
            (0, hidden),
            (Duration * 0.7f, shown - Vectors.Up * 12),
            (Duration, shown)
        );
        return Kit.Box("Emersion", 0, 0, panel.At(hidden.X, hidden.Y))
            .Dock(Anchor.UpperCenter, 64)
            .SceneObject.Add(new ClipPlayer { Clip = clip });
    }

    /// <summary>
    /// Only the button within is hidden. The box around it stays active and carries the
    /// SkipLessonButton component, which gets the button's object.
    /// </summary>
    static SkipLessonButton SkipButton(out UiItem button)
    {
        var caption = Kit.Label("lblSkipLesson", Theme.Strong);
        var hint = Kit.Label("lblSkipCursorHint", Theme.Tiny);
        button = Kit.ButtonOf("btnSkipLesson", "button", null, Kit.Column(caption, hint).Gap(0)).Pad(24, 12);
        return Kit.Box("SkipLesson", Theme.ButtonWidth, Theme.ControlHeight, button.Hidden())
            .Dock(Anchor.UpperLeft, BattleHud.Edge, 204)
            .SceneObject.Add(
                new SkipLessonButton
                {
                    btnSkipLesson = button.SceneObject,
                    sprButtonUp = button.SceneObject.Require<Sprite>(),
                    lblSkipLesson = caption,
                    lblCursorHint = hint,
                }
            );
    }

    static SwipeLessonAnimation SwipeHint()
    {
        // Everything starts with alpha 0 inside a hidden wrapper, so showing the wrapper alone
        // reveals nothing until the sprites' alpha is raised too.
        var unseen = Color.White with { A = 0 };
        var hand = Kit.Group(
            "Hand",
            Kit.Icon("ring", 96).Tinted(Theme.Gold with { A = 0 }).As(out var circle),
            Kit.Icon("hand", 150).Tinted(unseen).At(16, -60).As(out var finger)
        );
        // The side arrows stand 640 apart, at -120 and 520, and the hand starts at 0 between them.
        // Ring and finger share the hand group, so moving it keeps the finger on the ring.
        var wrapper = Kit.Group(
                "Wrapper",
                Kit.Icon("arrow", 96).Tinted(unseen).Turned(90).At(-120, 0).As(out var left),
                Kit.Icon("arrow", 96).Tinted(unseen).Turned(-90).At(520, 0).As(out var right),
                hand
            )
            .At(220, 40)
            .Hidden();
        return Kit.Group("SwipeHint", wrapper)
            .Add(
                new SwipeLessonAnimation
                {
                    sprArrowLeft = left,
                    sprArrowRight = right,
                    sprHand = finger,
                    sprCircle = circle,
                    handWrapper = hand,
                    wrapper = wrapper,
                    moveSpeed = 6,
                }
            );
    }
}
