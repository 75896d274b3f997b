/*
 * Fills the hangar's header from the player's profile and the current vehicle, opens the bank and
 * places tutorial pictures. OnCreated registers the controller as the sole instance, and until
 * then ShowUserInfo and the other calls made through Instance do nothing. Shops call ShowUserInfo
 * when the profile or the vehicle may have changed; the action boxes and the sounds belong to the
 * same class and share that instance.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Economy;
using Jorvat.Game.Onboarding;
using Jorvat.Game.Signals;
using Jorvat.Game.Tools;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Hangar;

/// <summary>The frame of the hangar's menus: the header, the one visible action box and the menu sounds.</summary>
public sealed partial class MenuController : Component
{
    public required Label lblUserLevel;
    public required Label lblUserName;
    public required Label lblVehicleName;
    public required Label lblGold;
    public required Label lblSilver;
    public required ProgressBar userLevelBar;
    public required SceneObject doubleExpWrapper;
    public Label? experienceLabel;

    /// <summary>Its height limits the camera's touch area and the lists above it.</summary>
    public required Widget bottomGuiPanel;
    public FuelBarManager? fuelBarManager;
    public ToggleGroup? bankCurrencyToggle;
    public bool isBattleEntering;

    public static MenuController? Instance => Sole<MenuController>.Instance;

    /// <summary>
    /// Created on first use and then kept, so that each later CountTo works on the same counter for
    /// its label.
    /// </summary>
    CountingLabel GoldCounter => field ??= new(this, lblGold);
    CountingLabel SilverCounter => field ??= new(this, lblSilver);

    public static void ShowUserInfo() => Instance?.FillHeader();

    public static void SetActiveDoubleExpText(int vehicleId) =>
        Instance?.doubleExpWrapper.IsActive = ProfileInfo.doubleExpVehicles.Contains(vehicleId);

    /// <summary>Places a tutorial's picture under the parent, or else under the holder's anchor of that index.</summary>
    public static SceneObject InstantiateTutorialPart(
        TutorialHolder holder,
        string path,
        int anchor,
        Vector3 position,
        float yPos,
        Vector3 eulerAngles,
        string? partName = null,
        bool isLocalizationNeded = false,
        SceneObject? parent = null
    )
    {
        // An explicit parent wins, and the anchor index is read only without one; it must then be
        // a valid index into the holder's anchors.
        parent ??= holder.Anchors[anchor].SceneObject;
        var part = Resources.Instantiate(path, parent);
        part.Get<TutorialSprite>()?.Initialize();
        part.LocalAngles = eulerAngles;
        // Only X is taken from the given position, converted to the parent's space; the height
        // comes from yPos, already local, and the depth is fixed.
        part.LocalPosition = new(parent.ToLocalPoint(position).X, yPos, 5);
        if (!string.IsNullOrEmpty(partName))
            part.Name = partName;
        if (isLocalizationNeded)
            part.Add<LabelLocalizationAgent>();
        return part;
    }

    public void GoToBank(int tab, bool addToHistory = true, bool voiceRequired = false)
    {
        // Leaves before the page changes, so the player stays where he is and BankOpened is not
        // sent.
        if (Bank.Instance is not { IsInitialized: true })
        {
            Log.Error("Bank is not initialized;");
            return;
        }
        GUIPager.SetActivePage(
            Bank.PageName,
            addToHistory,
            true,
            voiceRequired ? (int)VoiceEventKey.NotEnoughMoney : GUIPager.NoVoice
        );
        Dispatcher.Send(EventId.BankOpened);
        bankCurrencyToggle?.SelectedIndex = tab;
    }

    public void RefuelByTime(double seconds) => Refuelling.Credit(seconds);

    protected override void OnCreated() => Sole<MenuController>.Instance = this;

    void FillHeader()
    {
        lblUserLevel.Text = $"{ProfileInfo.Level}";
        lblVehicleName.Text = Shop.CurrentVehicle?.Info.vehicleName.Replace('_', ' ');
        lblUserName.Text = ProfileInfo.PlayerName;
        GoldCounter.CountTo(ProfileInfo.Gold);
        SilverCounter.CountTo(ProfileInfo.Silver);
        // Progress is counted within the present level: with bounds 1000 and 1500 and 1200
        // experience, the bar shows 200 / 500 = 0.4. The cast keeps the division from being cut to
        // whole numbers. A span of zero or less shows a full bar and avoids dividing by zero.
        var levelSpan = ProfileInfo.NextExperience - ProfileInfo.PrevExperience;
        userLevelBar.Percentage =
            levelSpan > 0 ? (float)(ProfileInfo.Experience - ProfileInfo.PrevExperience) / levelSpan : 1;
        experienceLabel?.Text = MiscTools.GetCultureSpecificFormatOfNumber(ProfileInfo.Experience);
    }
}
