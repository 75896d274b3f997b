/*
 * Holds the module type, the level shown and the highest level that may be browsed, and draws the
 * texts and arrows from them. ModuleShop opens it through SetData and listens to OnLevelChange,
 * which fires for each level shown and lets the shop update its bars and action box.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Ui;
using ModuleType = Jorvat.Game.Data.TankModuleInfos.ModuleType;

namespace Jorvat.Game.Hangar;

/// <summary>Shows one module at one level, with arrows to browse the levels.</summary>
public sealed class HangarModuleWindow : Component
{
    public const string Previous = "lblModuleLevelPrev";
    public const string Next = "lblModuleLevelNext";
    const int LevelsPerName = 5;

    public required Sprite sprPicture;
    public required Label lblTitle;
    public required Label lblDescription;
    public required LabelLocalizationAgent levelLabelAgent;
    public required SceneObject leftButton;
    public required SceneObject rightButton;

    ModuleType type;
    int level = 1;
    int maxLevel = 1;

    public static event Action<ModuleType, int>? OnLevelChange;

    public static int Level => Instance.level;

    static HangarModuleWindow Instance => ModuleShop.Instance!.window;

    public static void SetData(ModuleType type, int level, int maxLevel)
    {
        // Type and upper limit must be set before Show, which draws from them and notifies the
        // listeners.
        Instance.type = type;
        Instance.maxLevel = Math.Max(maxLevel, 1);
        Instance.Show(Math.Clamp(level, 1, Instance.maxLevel));
    }

    public void ChangeLevel(string buttonName)
    {
        var step = buttonName switch
        {
            Previous => -1,
            Next => 1,
            _ => 0,
        };
        var wanted = Math.Clamp(level + step, 1, maxLevel);
        // At either end of the range nothing changes and no event is sent.
        if (wanted != level)
            Show(wanted);
    }

    protected override void OnStarted()
    {
        GUIController.ListenButtonClick(Previous, ChangeLevel);
        GUIController.ListenButtonClick(Next, ChangeLevel);
    }

    void Show(int shownLevel)
    {
        level = shownLevel;
        SetLevelText();
        OnLevelChange?.Invoke(type, level);
    }

    void SetLevelText()
    {
        // Five levels share a name: levels 1 to 5 of the Cannon give Module_Cannon1, and level 6
        // gives Module_Cannon2.
        var key = $"Module_{type}{(level - 1) / LevelsPerName + 1}";
        levelLabelAgent.Parameter = $"{level}";
        lblTitle.Text = Localizer.GetText($"{key}_Name");
        lblDescription.Text = Localizer.GetText($"{key}_Description");
        // Cutting off the last character leaves Module_Cannon, one picture for all names. This
        // holds while the number has one digit, that is up to level 45.
        if (GameData.IsGame(Game.Jorvat))
            sprPicture.SpriteName = key[..^1];
        leftButton.IsActive = level > 1;
        rightButton.IsActive = level < maxLevel;
    }
}
