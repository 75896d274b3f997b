/*
 * Listens for hangar and profile events and answers each with Init, which compares the profile's
 * tutorial index with the Tutorials enum. Init marks switched-off tutorials as accomplished,
 * closes steps whose goal is already met, then either enters the tutorial battle or has
 * CreateSteps build the due steps. Since Init can run many times, tutorialGroups records which
 * groups exist.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Onboarding;

/// <summary>Turns the profile's place in the chain of tutorials into the steps that the hangar shows.</summary>
public sealed class TutorialsController : Component
{
    public const string StepTemplatePath = "Tutorials/TutorialHolder";
    const int AfterOthers = 4;

    public bool isBattleTutorialOn = true;
    public bool isHangarTutorialOn = true;

    /// <summary>Unset in a battle.</summary>
    public MainMenuButtons? mainMenuButtons;

    /// <summary>The parent of each tutorial's steps. A closed tutorial's entry stays, with a destroyed object.</summary>
    public readonly Dictionary<Tutorials, SceneObject> tutorialGroups = new(5);

    public static TutorialsController? Instance => Sole<TutorialsController>.Instance;
    /// <summary>
    /// Use it only in the hangar and after OnCreated has set Instance, since neither null is
    /// checked here.
    /// </summary>
    public static MainMenuButtons MainMenuButtons => Instance!.mainMenuButtons!;

    /// <summary>
    /// Read anew from the profile at each use, so Init sees an index that changes while it runs.
    /// The index may lie past the last enum value, which means that no tutorial is left.
    /// </summary>
    static Tutorials Due => (Tutorials)ProfileInfo.TutorialIndex;

    public static T InstantiateTutorial<T>(SceneObject parent)
        where T : Tutorial, new() => Resources.Instantiate(StepTemplatePath, parent).Add<T>();

    protected override void OnCreated()
    {
        Sole<TutorialsController>.Instance = this;
        this.Listen(EventId.EULAAccepted, Init);
        this.Listen(EventId.AfterHangarInit, Init, AfterOthers);
        this.Listen(EventId.TutorialIndexChanged, Init);
        this.Listen(EventId.ApplyLoadedData, Init, AfterOthers);
    }

    void Init()
    {
        // Control goes on after this, so that PassOverSwitchedOff can still mark the tutorials in
        // the profile.
        if (Due > Tutorials.buyVehicle || !isHangarTutorialOn)
            SceneObject.Destroy();
        PassOverSwitchedOff();
        if (!isHangarTutorialOn || !ProfileInfo.EULA)
            return;

        // What arrived while the game was closed, or without an answer, was announced to no step.
        if (Due == Tutorials.vehicleUpgrade && GoToModuleShopTutorial.IsModuleUpgraded)
            Tutorial.Accomplish(Tutorials.vehicleUpgrade);
        if (Due == Tutorials.buyCamouflage && GoToPatternShopTutorial.IsCamouflageOwned)
            Tutorial.Accomplish(Tutorials.buyCamouflage);

        if (Due == Tutorials.battleTutorial)
            EnterTutorialBattle();
        else
            CreateSteps(Due);
        Dispatcher.Send(EventId.TutorialsInitialized);
    }

    void PassOverSwitchedOff()
    {
        if (isBattleTutorialOn)
            return;
        // With the hangar's tutorials on, only the battle is marked; with both switches off, all
        // of them are.
        foreach (var tutorial in isHangarTutorialOn ? [Tutorials.battleTutorial] : Enum.GetValues<Tutorials>())
            ProfileInfo.accomplishedTutorials[tutorial] = true;
    }

    static void EnterTutorialBattle()
    {
        // Init may come again, so the battle is entered only from the hangar scene and on its
        // first visit.
        if (!GameData.IsHangarScene || !HangarController.firstHangarEnter)
            return;
        var map = MapFramesCreator.GetTutorialMap();
        ProfileInfo.lastMapId = (int)map;
        HangarController.Instance!.EnterBattle(map);
    }

    void CreateSteps(Tutorials tutorial)
    {
        // A repeated Init must not build a group twice. buyVehicle gets no steps here.
        if (tutorial > Tutorials.buyCamouflage || tutorialGroups.GetValueOrDefault(tutorial) != null)
            return;

        var group = tutorialGroups[tutorial] = SceneObject.AddChild(new SceneObject($"{tutorial}"));
        switch (tutorial)
        {
            case Tutorials.enterName:
                InstantiateTutorial<EnterNameTutorial>(group);
                // Both groups are built together. When goToBattle falls due later, its entry in
                // tutorialGroups keeps it from being built again.
                CreateSteps(Tutorials.goToBattle);
                break;
            case Tutorials.goToBattle:
                InstantiateTutorial<GoToBattleTutorial>(group);
                break;
            case Tutorials.vehicleUpgrade:
                InstantiateTutorial<GoToModuleShopTutorial>(group);
                InstantiateTutorial<BuyModuleUpgradeTutorial>(group);
                InstantiateTutorial<GoToBattleAfterModuleUpgradeTutorial>(group);
                InstantiateTutorial<GoBackTutorial>(group).SetParams(TutorialPages.Armory, tutorial);
                break;
            case Tutorials.buyCamouflage:
                InstantiateTutorial<GoToPatternShopTutorial>(group);
                InstantiateTutorial<BuyPatternTutorial>(group);
                InstantiateTutorial<GoToBattleAfterBuyingCamoTutorial>(group);
                InstantiateTutorial<GoBackTutorial>(group).SetParams(TutorialPages.PatternShop, tutorial);
                break;
        }
    }
}
