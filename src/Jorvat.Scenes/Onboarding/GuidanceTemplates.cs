/*
 * Supplies the hangar's tutorials with their widgets. Register puts the tutor's texture and four
 * builder methods under the resource paths that the tutorial classes name, and AddTo hangs the
 * controller into a hangar frame. The character, bubble and arrow builders each return a
 * TutorialSprite that points at their main sprite, whatever else the group holds.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Onboarding;
using Jorvat.Game.Ui;
using Jorvat.Scenes.Ui;

namespace Jorvat.Scenes.Onboarding;

/// <summary>The pieces of the hangar's tutorials: a step, the tutor, his speech bubble and the arrow.</summary>
public static class GuidanceTemplates
{
    const float MessageWidth = 380;

    public static void Register()
    {
        // The interface and asset variant are read once, here, so they have to be settled before
        // Register runs. The texture itself is loaded by the lambda.
        Resources.Register(
            $"{GameData.CurInterface}/Textures/{UiCamera.AssetVariant}/{TutorialSprite.CharacterTexture}",
            () => BuiltIn.Load<Texture>("jorvat/tutor", TutorialSprite.CharacterTexture)
        );
        Resources.RegisterTemplate(TutorialsController.StepTemplatePath, Step);
        Resources.RegisterTemplate(Tutorial.CharacterPath, Character);
        Resources.RegisterTemplate(Tutorial.TutorialMessagePath, Bubble);
        Resources.RegisterTemplate(Tutorial.ArrowPath, Arrow);
    }

    /// <summary>The steps lie over the header, whose button they point at, and under every window.</summary>
    public static void AddTo(HangarFrame frame)
    {
        // The controller gets the frame's own menu buttons, so the frame must have them before
        // this call.
        var controller = Kit.Group("Tutorials", Kit.Group("ShoppingGuide").Add<ShoppingGuide>())
            .Add(new TutorialsController { mainMenuButtons = frame.MainMenuButtons });
        frame.Root.Holding(controller.OnLayer(DrawLayer.Bars, 100));
    }

    static TutorialHolder Step()
    {
        // The holder gets a copy of this list in the same order, lower, middle, upper, while the
        // anchors themselves are children of the wrapper, which starts hidden.
        ScreenAnchor[] anchors =
        [
            Kit.Anchored(Anchor.LowerLeft),
            Kit.Anchored(Anchor.MiddleLeft),
            Kit.Anchored(Anchor.UpperLeft),
        ];
        var wrapper = Kit.Group("Wrapper", anchors).Hidden();
        return Kit.Group("TutorialHolder", wrapper)
            .Add(new TutorialHolder { Wrapper = wrapper, Anchors = [.. anchors] });
    }

    static TutorialSprite Character()
    {
        var portrait = Kit.Sprite("white").Named("Portrait");
        var character = Kit.Group("Character", Kit.Sprite("glow", 620, 620).Tinted(Theme.Dimming).At(0, -60), portrait);
        character.Add(new SpriteFromRes { sprFromTex = portrait, texName = TutorialSprite.CharacterTexture });
        return character.Add(new TutorialSprite { Sprite = portrait });
    }

    static TutorialSprite Bubble()
    {
        // The sprite required below is the one on the bubble's own object, so the panel needs its
        // backing before the TutorialSprite is made.
        var bubble = Kit.Panel(
                "Bubble",
                Kit.Label("lblTutorName", Theme.Strong).Tinted(Theme.Gold),
                Kit.Text("Message").Aligned(Anchor.UpperLeft).Wrapped(MessageWidth)
            )
            .Gap(6)
            .Pad(Theme.Margin, 22)
            .Backed("window")
            .Aligned(Anchor.MiddleLeft);
        var tail = Kit.Icon("icon_play", 34).Tinted(Theme.Gold).Turned(180).At(-12, -40);
        return Kit.Group("Speech", tail, bubble)
            .Add(new TutorialSprite { Sprite = bubble.SceneObject.Require<Sprite>() });
    }

    static TutorialSprite Arrow()
    {
        var arrow = Kit.Sprite("arrow", 112, 112).Aligned(Anchor.UpperCenter);
        var frame = Kit.Sprite("frame").Tinted(Theme.Gold);
        // TutorialPointer works with both arrow and frame, but the TutorialSprite returned refers
        // to the arrow alone.
        return Kit.Group("ArrowPointerWrapper", frame, arrow)
            .With(new TutorialPointer { arrow = arrow, frame = frame })
            .Add(new TutorialSprite { Sprite = arrow });
    }
}
