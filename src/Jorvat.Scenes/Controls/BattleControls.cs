using Jorvat.Game.Controls;
using Jorvat.Game.Hud;
using Jorvat.Game.Ui;
using Jorvat.Scenes.Hud;
using Jorvat.Scenes.Ui;

namespace Jorvat.Scenes.Controls;

/// <summary>Everything of a battle's interface with which the player steers: it goes under the HUD's camera.</summary>
public static class BattleControls
{
    /// <summary>Its "OnScreenControls" and "CruiseFace" are what the HUD hides while there is nothing to steer.</summary>
    public static SceneObject Build()
    {
        var controls = OnScreenControls.Build(TurretJoystick.Build());
        var editor = LayoutEditor.Around(controls, out var setting);
        return Kit.Group("Controls", Scope(), editor.OnLayer(DrawLayer.Hud, 5), BattleSettingsWindow.Build(setting))
            .With(new LoadBindingMaps());
    }

    /// <summary>What the player sees through the sight.</summary>
    static SceneObject Scope()
    {
        const float Gap = 70,
            Reach = 430;
        var overlay = Kit.Page(
            "Wrapper",
            Shade(1),
            Shade(0.6f),
            Line(Reach - Gap, 2).At(-(Reach + Gap) / 2, 0),
            Line(Reach - Gap, 2).At((Reach + Gap) / 2, 0),
            Line(2, 240 - Gap).At(0, -(240 + Gap) / 2)
        );
        for (var mark = 1; mark <= 4; mark++)
        {
            float x = Gap + mark * (Reach - Gap) / 4,
                height = mark % 2 == 0 ? 26 : 14;
            overlay.Holding(Line(2, height).At(x, 0), Line(2, height).At(-x, 0));
        }
        return Kit.Group("ZoomScreen", overlay)
            .With(new ZoomScreen { wrapper = overlay.SceneObject.Add<StateEventSender>() })
            .OnLayer(DrawLayer.Markers, BattleHud.UnderPlates);
    }

    static Sprite Shade(float alpha) =>
        Kit.Sprite("vignette")
            .Tinted(Theme.Night with { A = alpha })
            .Adjust(shade => shade.SceneObject.Add(new WindowCover { cover = shade }));

    /// <summary>Light with a dark edge, to be seen on snow and in shadow alike.</summary>
    static Sprite Line(float width, float height) =>
        Kit.Fill(Theme.Night with { A = 0.55f }, width + 3, height + 3).Holding(Kit.Fill(Theme.Ink, width, height));
}
