/*
 * Builds the share button, lays a circle and a check over it as the mark of success, and hands the
 * pieces to SocialButton.
 */
using Jorvat.Game.SocialNetworks;
using Jorvat.Scenes.Ui;

namespace Jorvat.Scenes.Hud;

/// <summary>The button that posts a result. It shows only on a platform with a social network.</summary>
static class Sharing
{
    public static SocialButton Button()
    {
        var button = Kit.Button("btnShare", caption: "lblShareResult", icon: "icon_share");
        // The logo is looked up by the name of the icon given above, so the two strings must
        // change together.
        var logo = button.SceneObject.Child("icon_share")!.Require<Sprite>();
        // The circle starts fully transparent. It shares its middle with the check: 12 + 22 = 20 +
        // 14 = 34.
        var circle = Kit.Icon("circle", 44).Tinted(Theme.Green with { A = 0 }).Dock(Anchor.MiddleLeft, 12);
        var check = Kit.Icon("icon_check", 28).Tinted(Theme.Night).Dock(Anchor.MiddleLeft, 20);
        return button
            .Holding(circle, check)
            .SceneObject.Add(
                new SocialButton
                {
                    Item = button,
                    socialNetworkLogo = logo,
                    _successCircle = circle,
                    _successCheck = check,
                }
            );
    }
}
