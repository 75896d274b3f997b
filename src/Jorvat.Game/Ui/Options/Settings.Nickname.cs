using Jorvat.Game.Analytics;
using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Game.Economy;
using Jorvat.Game.Hangar;
using Jorvat.Game.Onboarding;
using Jorvat.Game.Signals;

namespace Jorvat.Game.Ui;

public sealed partial class Settings
{
    public const int MaxNickNameLength = 14;

    public required TextField nickName;
    public required Label lblChangeNickPrice;
    public required Sprite sprChangeNickCurrency;

    /// <summary>Holds the price and its coin.</summary>
    public required SceneObject changeNickPrice;

    /// <summary>Says what another name will cost, while the first one is free.</summary>
    public required SceneObject laterNickPrice;
    public required Label lblLaterNickPrice;
    public required Sprite sprLaterNickCurrency;

    string nickNameOnOffer = "";

    /// <summary>The nickname that was submitted last.</summary>
    public static string PlayerName { get; private set; } = "";

    /// <summary>Asks the backend, which takes the price. The callback runs only if it agrees.</summary>
    public static void SetNickName(string newNickName, Action<bool>? callback) =>
        Manager.ChangeNickName(newNickName, _ => OnNickNameAccepted(callback), OnNickNameRefused);

    public void UpdateChangeNickPrice()
    {
        var price = GameData.IsHangarScene ? GameData.changeNickPrice : null;
        changeNickPrice.IsActive = price is not null && ProfileInfo.nickEntered;
        laterNickPrice.IsActive = price is not null && !ProfileInfo.nickEntered;
        price?.ShowOn(lblChangeNickPrice, sprChangeNickCurrency);
        price?.ShowOn(lblLaterNickPrice, sprLaterNickCurrency);
    }

    void ShowNickName() => nickName.Text = nickNameOnOffer = ProfileInfo.PlayerName;

    /// <summary>A new name may come late. The old one must not stand there as if the player wanted it back.</summary>
    void FollowNickName()
    {
        if (nickName.Text == nickNameOnOffer)
            ShowNickName();
    }

    static void OnNickNameAccepted(Action<bool>? callback)
    {
        callback?.Invoke(true);
        TransferableSettingsChanged |= callback is not null;
        SignalManager.Bus.TryFire(new NickNameChangedSignal());
    }

    static void OnNickNameRefused(Response response)
    {
        Log.Info($"Change nick error: {response.ServerError}");
        SignalManager.Bus.TryFire(new BuyInGameFailedSignal(response));
        Instance?.ShowNickName();
        // Or the next start would bring back the language and all else that was submitted with the name.
        if (!GameData.InBattle)
            ProfileInfo.SaveToServer();
        ShopRequest.ExplainOutage(response);
        if (response.ServerError == Error.SHOP_NOT_ENOUGH_MONEY)
        {
            MessageBox.Show(
                MessageBox.Type.Info,
                Localizer.GetText("lblNotEnoughGoldForNick"),
                () => MenuController.Instance?.GoToBank((int)Bank.Tab.Gold, voiceRequired: true)
            );
            ReportNickName(AnalyticsEnums.Action.NotEnoughMoney);
        }
        else if (response.ServerError == Error.INTERNAL_INVALID_NICKNAME)
        {
            MessageBox.Show(MessageBox.Type.Info, Localizer.GetText("lblBadNickName"));
            if (GUIPager.ActivePageName != EnterNickName.PageName)
                Instance?.tabs.FirstOrDefault(tab => tab.Page.Name == "Main")?.Button.Item.SimulateClick();
        }
    }

    static void ReportNickName(AnalyticsEnums.Action outcome) =>
        EventAnalyticsWrapper.LogEvent(
            $"{AnalyticsEnums.Category.NicknameChanging}",
            $"{outcome}",
            $"{ProfileInfo.Level}",
            ProfileInfo.Gold
        );
}
