/*
 * Offers an update page when the profile reports a newer version. Offer checks the need, fills in
 * the page and opens it through the delegate it is given: at once for GameUpdateRequired, queued
 * after the hangar's start. ProfileInfo.ImportantUpdate decides whether the page has a back button
 * or a quit button.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.SocialNetworks;
using Jorvat.Game.Tools;

namespace Jorvat.Game.Ui;

/// <summary>Tells of a newer version. After an important update the only ways out are the store and quitting.</summary>
public sealed class DownloadNewerVersion : Component, IQueueablePage
{
    public const string PageName = "UpdateGame";

    public required Label lblDescription;
    public required SceneObject btnBack;
    public required SceneObject btnQuitGame;
    public required SceneObject btnUpdate;
    public Color lblDescriptionColor = Color.White;
    public Color lblDescription_GameNameColor = Color.White;

    /// <summary>
    /// An important update is enough without a version text, and a version text is enough without
    /// the importance. Web platforms are never asked.
    /// </summary>
    public static bool IsNeededToShowUpdateGameWindow =>
        !SocialSettings.IsWebPlatform && (ProfileInfo.ImportantUpdate || !string.IsNullOrEmpty(ProfileInfo.Version));

    /// <summary>The game ends once the page is open, or once the player has read where to find it.</summary>
    public static void RedirectToPlayMarket() =>
        App.OpenUrl(ProfileInfo.MarketURL, () => RoutineHelper.Start(QuitAfterNotice()));

    public static void ClosePopUpWindow() => GUIPager.ToMainMenu();

    /// <summary>
    /// Passes Yes as if the player had already confirmed, so this is the direct way out.
    /// </summary>
    public static void QuitGame() => HangarController.QuitGame(MessageBox.Answer.Yes);

    public void BeforeActivation()
    {
        // A colour code holds for the rest of the text, so the plain one is passed twice: for the
        // start, and to return to it after the game's name.
        var plain = lblDescriptionColor.ToUIColorFormatString();
        lblDescription.Text = Localizer.GetText(
            "lblNewVersionUpdate",
            plain,
            lblDescription_GameNameColor.ToUIColorFormatString(),
            App.ProductName,
            plain
        );
        btnBack.IsActive = !ProfileInfo.ImportantUpdate;
        btnQuitGame.IsActive = ProfileInfo.ImportantUpdate;
        btnUpdate.IsActive = ProfileInfo.HasMarket;
    }

    public void Activated() { }

    protected override void OnCreated()
    {
        this.Listen(EventId.GameUpdateRequired, () => Offer(GUIPager.SetActivePage));
        this.Listen(EventId.AfterHangarInit, () => Offer(GUIPager.EnqueuePage));
        // Rebuilds the description in the new language, since its text is composed here.
        this.Listen(EventId.OnLanguageChange, BeforeActivation);
    }

    static IEnumerator QuitAfterNotice()
    {
        // With no message box open the wait ends and the game quits; otherwise the player can
        // finish reading first.
        yield return Wait.While(() => MessageBox.IsShown);
        QuitGame();
    }

    void Offer(Action<string, bool, bool, int> open)
    {
        if (!IsNeededToShowUpdateGameWindow)
            return;
        BeforeActivation();
        open(PageName, true, true, GUIPager.NoVoice);
    }
}
