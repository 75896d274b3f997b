using Jorvat.Game.Composition;
using Jorvat.Game.Controls;
using Jorvat.Game.Data;
using Jorvat.Game.Hud;
using Jorvat.Game.Presentation;
using Jorvat.Game.Ui;
using Jorvat.Scenes.Controls;
using Jorvat.Scenes.Presentation;
using Jorvat.Scenes.Ui;

namespace Jorvat.Scenes.Hud;

/// <summary>Everything that a battle draws over the world. The middle of the screen stays free for the sight.</summary>
public static class BattleHud
{
    /// <summary>Between the screen's edge and the HUD's panels.</summary>
    public const float Edge = 22;

    /// <summary>An order in the markers' layer below that of the farthest plate.</summary>
    public const int UnderPlates = -100_000;

    /// <summary>Goes into a scene after its main camera, so that the plates follow the camera's last move.</summary>
    public static BattleGUI Build()
    {
        var controls = BattleControls.Build();
        var joysticks = controls.GetBelow<JoystickManager>(includeInactive: true)!;
        var table = StandingsWindow.Build();
        var sight = SightParts.TargetSight();
        var groups = SpriteGroups(joysticks, sight);
        var screen = Kit.Page(
                "Screen",
                Kit.Page("Field", SightParts.AttackArrows(), OrientationParts.Pointers(), OwnVehicleParts.Effects())
                    .As(out var field),
                OwnVehicleParts.Panel().Dock(Anchor.LowerLeft, Edge, Edge).As(out var panel),
                OrientationParts.Minimap(),
                OrientationParts.Radar().As(out var radar),
                NoticeParts.KillList(),
                NoticeParts.Notices(),
                ChatParts.Column(table),
                TopParts.Scores(),
                TopParts.Panel(joysticks).As(out var top),
                TopParts.Quest().As(out var quest),
                TopParts.Buttons(ChatParts.Commands().As(out var commands)),
                commands
            )
            .OnLayer(DrawLayer.Hud);
        joysticks.AllButtonOnSceneForDeadZones.AddRange(
            screen.SceneObject.GetAllBelow<AbstractClassForButtons>(includeInactive: true)
        );

        controls.GetBelow<BattleInterfaceSetting>(includeInactive: true)!.interfaceElements = [screen.SceneObject];

        KeepBelow(table.afterDeathPart, top, joysticks);

        var camera = Kit.Root(
            "UICamera",
            SightParts.DamageTint(),
            OverheadPlate.All().As(out var plates),
            Kit.Anchored(Anchor.MiddleCenter, sight).OnLayer(DrawLayer.Hud).As(out var middle),
            Kit.Anchored(Anchor.LowerLeft, SightParts.StaticSight()).OnLayer(DrawLayer.Hud).As(out var crosshair),
            Kit.Anchored(Anchor.LowerCenter, Kit.Text("lblStatusBar", style: Theme.Heading).Shadowed().At(0, 290))
                .OnLayer(DrawLayer.Hud),
            screen,
            controls,
            table,
            MessageBoxWindow.Build()
        );
        var root = Kit.Group("BattleGUI", camera)
            .With(groups, new CountdownBeep { timerTickSound = SoundLibrary.TimerTick });
        root.Add(
            new BattleInstaller
            {
                m_ScreenExtensionBattle = PresentationRig.ScreenExtension<ScreenExtensionBattle>(),
                guiControlSpriteGroups = groups,
                m_statTable = table,
                m_battleChatCommands = commands,
                m_battleSettings = controls.GetBelow<BattleSettings>(includeInactive: true),
            }
        );
        root.Add(new ControlsInstallerBattle { placedControls = joysticks });
        return root.Add(
            new BattleGUI
            {
                objectsToHideWhenStatTableAppears =
                [
                    field.SceneObject,
                    panel.SceneObject,
                    radar.SceneObject,
                    plates,
                    middle.SceneObject,
                    crosshair.SceneObject,
                    controls.Descendant("OnScreenControls")!,
                    controls.Descendant("CruiseFace")!,
                ],
                objectsToHideOnExitToHangar = [top.SceneObject],
                battleQuestUi = quest,
                targetLockedBar = sight,
                m_joystickManager = joysticks,
            }
        );
    }

    /// <summary>While the panel about a death shows, the offer to extend the battle stands below it.</summary>
    static void KeepBelow(SceneObject panel, TopPanelValues top, JoystickManager joysticks)
    {
        var place = top.BtnProlongGame.Require<Dock>();
        panel.Add<StateActiveChangeNotifier>().OnActiveStateChanged += shown =>
        {
            place.Shift = new(0, shown ? -panel.Room().Height - Theme.Gap : 0);
            place.Arrange();
            joysticks.ReplaceButtons();
        };
    }

    /// <summary>The part of a module that is switched; the module itself stands on <paramref name="holder"/> and stays active.</summary>
    public static StateEventSender Wrapper(string name, SceneEntity content, out SceneObject holder)
    {
        holder = Kit.Page(name, content.Named("Wrapper")).SceneObject;
        return content.Object().Add<StateEventSender>();
    }

    /// <summary>A small plate over a button's corner for the key that works it. A touch screen has no use for it.</summary>
    public static StackLayout KeyHint(Key key) => KeyHint(KeyNames.HintOf(key), out _);

    public static StackLayout KeyHint(string key, out Label label) =>
        Kit.Row(label = Kit.Text("Key", key, Theme.Caption with { Font = Font.Bold }).Tinted(Theme.Night))
            .Named("Hint")
            .Sized(28, 28)
            .Pad(7, 0)
            .Backed("plate", Theme.Soft)
            .Dock(Anchor.UpperLeft, -7, -9)
            .Adjust(plate => plate.SceneObject.IsActive = !GameData.IsTargetPlatformForShowingJoysticks);

    /// <summary>A player's name as wide as it is, shown literally.</summary>
    public static Label Name(string name, TextStyle style) =>
        Kit.Text(name, style: style).Adjust(label => label.InlineStyling = false);

    static GUIControlSpriteGroups SpriteGroups(JoystickManager controls, ProgressBarSectored sight) =>
        new()
        {
            gunSightCircleSprites = { sight.externalCircle },
            moveJoystickSprites = { Face(controls.JoystickController) },
            primaryFireBtnSprites = { Face(controls.FireButton) },
            zoomSprites = { Face(controls.ZoomButton) },
            consumablesSprites = [.. controls.Module_ConsumableButtons.buttons.Select(button => button.bgSprite)],
            consumablesTexts = [.. controls.Module_ConsumableButtons.buttons.Select(button => button.lblCount)],
        };

    /// <summary>The sprite that holds all the others of a control.</summary>
    static Sprite Face(Component control) => control.SceneObject.GetBelow<Sprite>(includeInactive: true)!;
}
