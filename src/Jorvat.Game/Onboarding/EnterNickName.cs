using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Signals;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Onboarding;

/// <summary>The page on which a new player chooses a nickname, or puts the choice off.</summary>
public sealed class EnterNickName : HangarPage
{
    public const string PageName = nameof(TutorialPages.EnterName);
    const int LongestNickname = 14;

    public required TextField thisUiItem;
    public required Label nickChangePrice;
    public required Sprite nickChangeCurrencySprite;

    public static EnterNickName? Instance => Sole<EnterNickName>.Instance;

    /// <summary>The player has chosen a nickname or put the choice off.</summary>
    public static bool IsSettled => ProfileInfo.nickEntered || ProfileInfo.nickRejected;

    /// <summary>A new player is not held up: the choice is put off for him, and the settings offer it later.</summary>
    public void PopUpNicknameWindow()
    {
        if (IsSettled || ProfileInfo.TutorialIndex != (int)Tutorials.enterName)
            return;
        ShowChangePrice();
        EnterNickLater();
    }

    public static void EnterNickLater() =>
        Manager.RejectNickName(
            (succeeded, _) =>
            {
                const string Action = "EnterNickName.EnterNickLater";
                if (succeeded)
                    Finish(entered: false);
                else
                    Manager.ReportException(Action, new InvalidOperationException(Action));
            }
        );

    public void Submit()
    {
        var playerName = thisUiItem.Text;
        Manager.ReportStats(
            "enterNicknamePage",
            "submitNewNickname",
            new Dictionary<string, string> { ["nickname"] = playerName }
        );
        Settings.SetNickName(
            playerName,
            accepted =>
            {
                if (accepted)
                    Finish(entered: true);
            }
        );
    }

    protected override void Create()
    {
        Sole<EnterNickName>.Instance = this;
        this.Listen(EventId.ApplyLoadedData, CatchUp);
    }

    protected override void Init() => thisUiItem.Changed += OnNickChanged;

    protected override void Show() => ShowChangePrice();

    protected override void ProfileChanged()
    {
        if (ProfileInfo.nickEntered)
            Leave();
    }

    /// <summary>The whole profile comes after a lost call, which may have been the one that settles the name.</summary>
    void CatchUp()
    {
        if (
            ProfileInfo.TutorialIndex != (int)Tutorials.enterName
            || HangarController.Instance is not { IsInitialized: true }
        )
            return;
        if (IsSettled)
            Finish(ProfileInfo.nickEntered);
        else
            PopUpNicknameWindow();
    }

    static void OnNickChanged(TextField input)
    {
        if (input.Text.Length > LongestNickname)
            input.Text = input.Text[..LongestNickname];
    }

    static void Finish(bool entered)
    {
        Leave();
        Dispatcher.Send(EventId.EnterNickName);
        SignalManager.Bus.TryFire(new EnterNickNameTutorialCompletedSignal(entered));
    }

    /// <summary>Any other page stays: it may be an award that the queue opened while the answer was on its way.</summary>
    static void Leave()
    {
        GUIPager.LeadHomeFrom(PageName);
    }

    void ShowChangePrice()
    {
        if (GameData.changeNickPrice is { } price)
        {
            nickChangePrice.Text = price.LocalizedValue;
            nickChangeCurrencySprite.SpriteName = price.SpriteName;
        }
    }
}
