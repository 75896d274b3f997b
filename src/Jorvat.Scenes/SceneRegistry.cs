/*
 * Sets up the game's shared definitions, then calls the Register method of each area in turn:
 * services, vehicles and their materials, presentation, the scenes, and the templates for bonuses,
 * supplies, guidance and training.
 */
using Jorvat.Scenes.Backend;
using Jorvat.Scenes.Battle;
using Jorvat.Scenes.Composition;
using Jorvat.Scenes.Hangar;
using Jorvat.Scenes.Onboarding;
using Jorvat.Scenes.Presentation;
using Jorvat.Scenes.Ui;
using Jorvat.Scenes.Vehicle;

namespace Jorvat.Scenes;

/// <summary>Registers every template and scene of the game.</summary>
public static class SceneRegistry
{
    public static void Register()
    {
        App.ProductName = "Jorvat";
        // Layers are looked up by key when objects are built, as for the water zone, so they are
        // defined ahead of the registrations.
        Layer.DefineAll();
        LanguageFonts.Register();
        Resources.Register("Common/white", () => Texture.Paint(1, 1, (_, _) => Color.White));
        ServiceTemplates.Register();
        VehicleTemplates.Register();
        MaterialVariants.Register();
        BotTuning.Register();
        PresentationRig.Register();
        LoadingScene.Register();
        HangarScene.Register();
        BattleScene.Register();
        BonusTemplates.Register();
        SupplyTemplates.Register();
        GuidanceTemplates.Register();
        TrainingTemplate.Register();
    }
}
