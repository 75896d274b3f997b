/*
 * Builds the overlay shown between scenes and registers the templates for the waiting indicator
 * and the advice. Register only stores functions under resource paths, while Build creates the
 * overlay with its KorvixSplashScreen. Backdrop draws the picture and logo for both this overlay
 * and the loading scene. The texts and sprites reach the component through out variables caught
 * during layout.
 */
using Jorvat.Game.Ui;
using Jorvat.Scenes.Ui;

namespace Jorvat.Scenes.Backend;

/// <summary>The picture that covers the screen between scenes, with the waiting indicator and the advice.</summary>
public static class SplashOverlay
{
    /// <summary>
    /// The advice is numbered from 1, so this makes 1 to 14; a new piece of advice needs the next
    /// number and a higher count.
    /// </summary>
    const int AdviceCount = 14;
    const float FooterHeight = 130;

    /// <summary>
    /// A property, so the load is requested at each read and not when the class is first used.
    /// </summary>
    static Texture Picture => BuiltIn.Load<Texture>("splash", "Splash");

    public static void Register()
    {
        // The paths are the keys under which the templates are found, so a change here must be
        // matched wherever they are loaded.
        Resources.RegisterTemplate("Jorvat/Other/WaitingIndicatorJORVAT", WaitingIndicator);
        Resources.RegisterTemplate(
            "Jorvat/Other/AdvicesJORVAT",
            () => new SceneObject("Advices").With(new AdviceManager { advices = [.. Enumerable.Range(1, AdviceCount)] })
        );
    }

    public static SceneObject Build()
    {
        var wrapper = Backdrop(out var splash)
            .Holding(
                Kit.Blocker(),
                Kit.Text("lblLoading", style: Theme.Heading)
                    .Aligned(Anchor.MiddleRight)
                    .Shadowed()
                    .As(out var loading)
                    .Dock(Anchor.LowerRight, 170, 50),
                Kit.Text("lblSplashAdvice", style: Theme.Heading with { Font = Font.Regular })
                    .Wrapped(1300, 90)
                    .Aligned(Anchor.MiddleLeft)
                    .Shadowed()
                    .As(out var advice)
                    .Dock(Anchor.LowerLeft, 140, 25)
            )
            .OnLayer(DrawLayer.Waiting, -1)
            .Hidden();
        // The indicator's parent and the centre anchor stand beside the wrapper, not inside it, so
        // they do not vanish when the wrapper is hidden.
        var indicatorParent = Kit.Group("WaitingIndicatorParent").OnLayer(DrawLayer.Waiting);
        var centre = Kit.Anchored(Anchor.MiddleCenter);
        return Kit.Group("KorvixSplashScreen", wrapper, indicatorParent, centre)
            .With(
                new KorvixSplashScreen
                {
                    wrapper = wrapper.SceneObject,
                    splash = splash,
                    lblLoading = loading,
                    lblSplashAdvice = advice,
                    defaultSplash = Picture,
                    debugPanelTemplate = new(() =>
                        Kit.Group("DebugPanel", Kit.Group("Wrapper").As(out var frame))
                            .With(new DebugPanel { wrapper = frame })
                    ),
                    anchorMiddleCenter = centre.SceneObject,
                    waitingIndicatorParent = indicatorParent,
                }
            );
    }

    /// <summary>The picture with the game's name on it.</summary>
    public static ScreenAnchor Backdrop(out Sprite picture)
    {
        // Handed out so that Build can give this very sprite to KorvixSplashScreen as its splash.
        // ScreenCover sits on the same object and works on the same sprite.
        picture = new SceneObject("Picture").Add(new Sprite { Texture = Picture });
        picture.SceneObject.Add(new ScreenCover { Picture = picture });
        // The fade is 260 high, twice the footer, so the dark reaches above the texts at the
        // bottom before it ends.
        return Kit.Page(
            "Splash",
            picture,
            Kit.Sprite("fade_up", 6000, FooterHeight * 2).Tinted(Theme.Shade).Dock(Anchor.LowerCenter),
            Kit.Text("Logo", "JORVAT", Theme.Logo).Aligned(Anchor.UpperLeft).Shadowed().Dock(Anchor.UpperLeft, 134, 70),
            Kit.Fill(Theme.Gold, 220, 8).Dock(Anchor.UpperLeft, 142, 262)
        );
    }

    static WaitingIndicatorBase WaitingIndicator()
    {
        // The circle lies in a hidden wrapper of its own, so it can be shown and hidden without
        // touching the corner that holds its place.
        var circle = Kit.Icon("spinner", 72).Tinted(Theme.Gold);
        var wrapper = Kit.Group("WaitingCircle", circle).Hidden();
        // An empty box that only marks a position, which the parents list below names as the
        // Default one. It shares the corner with Build's loading text, docked at 170 from the
        // right against 110 here, so move the two together.
        var corner = Kit.Box("Default", 0, 0, wrapper).Dock(Anchor.LowerRight, 110, 70);
        return Kit.Page("WaitingIndicator", corner)
            .SceneObject.Add(
                new WaitingIndicatorBase
                {
                    wrapper = wrapper,
                    circle = circle,
                    circleSpeed = -6,
                    parents = [new(WaitingIndicatorBase.ParentType.Default, corner.SceneObject)],
                }
            );
    }
}
