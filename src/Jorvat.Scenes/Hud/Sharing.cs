using Jorvat.Game.SocialNetworks;
using Jorvat.Scenes.Ui;

namespace Jorvat.Scenes.Hud;

/// <summary>The button that posts a result. It shows only on a platform with a social network.</summary>
static class Sharing
{
    public static SocialButton Button()
    {
        var button = Kit.Button("btnShare", caption: "lblShareResult", icon: "icon_share");
        return button.SceneObject.Add(new SocialButton { Item = button });
    }
}
