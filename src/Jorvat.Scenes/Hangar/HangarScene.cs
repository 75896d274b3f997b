/*
 * Hands Stage one builder for each name in BakedHall.SceneNames and, when such a builder runs,
 * puts the scene together: the hall, the showroom objects, the interface and one "Hangar" object
 * that carries the controller and the managers. The interface comes before the controller, which
 * takes its camera from the frame and keeps a mark hung on one of the frame's buttons.
 */
using Jorvat.Game.Analytics;
using Jorvat.Game.Backend;
using Jorvat.Game.Battle;
using Jorvat.Game.Composition;
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Presentation;
using Jorvat.Scenes.Economy;
using Jorvat.Scenes.Presentation;
using Jorvat.Scenes.Ui;

namespace Jorvat.Scenes.Hangar;

/// <summary>The hangar, in its standard and premium form, each also dressed for the New Year.</summary>
public static class HangarScene
{
    public static void Register()
    {
        ShowroomObjects.RegisterModels();
        KitCards.Register();
        // Each pass has a name variable of its own, so every stored lambda builds the scene it was
        // registered for, and not the last one of the list.
        foreach (var name in BakedHall.SceneNames)
            Stage.Register(name, () => Build(name));
    }

    static IEnumerable<SceneObject> Build(string name)
    {
        var frame = HangarInterface.Build();
        // AddChild hangs the mark on the shop button while the controller is being filled, so the
        // frame has to exist by now.
        var controller = new HangarController
        {
            GuiCamera = frame.Camera,
            hasDoubleExpTanksIndicator = frame.MainMenuButtons.VehicleShopBtn.AddChild(
                ShopCells.DoubleExperienceMark(top: 22)
            ),
            toBattleSound = SoundLibrary.ToBattle,
            toBattleSoundTeamMode = SoundLibrary.ToTeamBattle,
            quitGameQuestionTextColor = Theme.Ink,
            quitGameQuestionGameColor = Theme.Gold,
        };
        return
        [
            BakedHall.Build(name),
            ShowroomObjects.Vehicles(),
            ShowroomObjects.CameraRig(),
            ShowroomObjects.Catalogue(),
            frame.Root,
            new SceneObject("Hangar").With(
                controller,
                new GameManager(),
                new RoomInfoManager(),
                new OutageWatch(),
                new AnalyticsDispatcher(),
                new HangarInstaller
                {
                    m_ScreenExtensionHangar = PresentationRig.ScreenExtension<ScreenExtensionHangar>(),
                },
                new ControlsInstallerHangar()
            ),
            PresentationRig.Hangar(),
            // Alone, a player may leave the game standing for as long as he likes.
            .. ClientSettings.Current.IsSolo
                ? []
                : new[] { new SceneObject("Watchdog").With(new TokenExpireResponse()) },
        ];
    }
}
