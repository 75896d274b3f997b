/*
 * Turns enabled offers into panel buttons once the hangar has initialised, then follows each
 * clicked offer until its package is found on the device. A click goes to the backend first; only
 * an accepted one opens the offer's address and queues its id. Check looks at the head of the
 * queue, and Advance removes that id or moves it to the back and schedules the next Check, so a
 * single chain of timed calls runs while there is work. Profile data from the server hides
 * installed offers and queues clicked ones again, which lets an unfinished wait go on after a
 * restart.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Analytics;

/// <summary>Puts the offers of other games into a panel, and tells the backend when a clicked one is installed.</summary>
public sealed class KorvixOffersManager : Component
{
    /// <summary>Seconds until the next check, after one that found its game and after one that did not.</summary>
    const float ShortPause = 1,
        LongPause = 3;

    public VerticalPanel? buttonsPanel;
    public Template? buttonTemplate;

    /// <summary>One icon for each offer id. It is loaded only if there are offers.</summary>
    public required Lazy<SpriteAtlas> sprCollectionData;

    readonly Dictionary<string, GameOfferButton> buttons = [];
    /// <summary>
    /// Ids of clicked offers that wait for their installation, each at most once. The head stays in
    /// place while its install request is under way.
    /// </summary>
    readonly Queue<string> queue = [];
    /// <summary>
    /// True from the first queued id until Check finds the queue empty, so that a second id joins
    /// the running chain and does not start another.
    /// </summary>
    bool started;
    /// <summary>
    /// One flag for all buttons: while a click awaits its answer, clicks on other offers are
    /// ignored too.
    /// </summary>
    bool clickSending;

    public static KorvixOffersManager? Instance => Sole<KorvixOffersManager>.Instance;
    public static IReadOnlyDictionary<string, GameOfferButton>? Buttons => Instance?.buttons;

    public static void OfferClick(string game, Action<bool> result) => Post("click", game, result);

    public static void OfferInstalled(string game, Action<bool> result) => Post("install", game, result);

    protected override void OnCreated() => Sole<KorvixOffersManager>.Instance = this;

    protected override void OnStarted()
    {
        if (buttonsPanel is not { } panel || buttonTemplate is not { } template)
        {
            Log.Error("KorvixOffersManager: buttonsPanel and buttonTemplate are required!");
            return;
        }
        this.Listen(EventId.AfterHangarInit, () => BuildButtons(panel, template));
        this.Listen(EventId.ProfileInfoLoadedFromServer, FollowProfile);
    }

    static void Post(string action, string game, Action<bool> result) =>
        Manager.StartAsyncRequest(
            Manager.Instance.CreateRequest($"/korvix/offers/{action}/{Uri.EscapeDataString(game)}"),
            _ => result(true),
            _ => result(false)
        );

    void BuildButtons(VerticalPanel panel, Template template)
    {
        foreach (var offer in GameData.gamesOffers.Where(offer => offer.enabled))
        {
            // The guard wraps one offer at a time, so an entry that fails to build does not cost
            // the player the later ones.
            if (sprCollectionData.Value.Has(offer.id))
                Log.Guard(() => AddButton(offer, panel, template.Instantiate(panel.SceneObject)));
            else
                Log.Error($"Sprite for game offer {offer.id} not found!");
        }
        FollowProfile();
    }

    void AddButton(GameOffer offer, VerticalPanel panel, SceneObject entry)
    {
        var button = entry.Require<GameOfferButton>();
        entry.Name = $"btnOffer{offer.id}";
        button.SetGame(offer);
        button.Clicked += _ => OnButtonClicked(offer);
        // Count is read before the button goes in: with four buttons in the panel the index passed
        // is 3.
        panel.AddButton(entry.Require<PanelButton>(), panel.buttons.Count - 1);
        buttons[offer.id] = button;
    }

    void FollowProfile()
    {
        foreach (var (id, button) in buttons)
        {
            var isKnown = ProfileInfo.korvixOffers.TryGetValue(id, out var state);
            // An offer that the profile does not mention stays visible; only the Installed state
            // hides it.
            button.SceneObject.IsActive = !isKnown || state != ProfileInfo.KorvixOffersStates.Installed;
            if (isKnown && state == ProfileInfo.KorvixOffersStates.Clicked)
                AddToQueue(id);
        }
    }

    void OnButtonClicked(GameOffer offer)
    {
        Log.Info("Offer button clicked");
        if (clickSending)
            return;
        clickSending = true;
        OfferClick(
            offer.id,
            accepted =>
            {
                // Cleared before the result is looked at, so a refused click can be tried again.
                clickSending = false;
                if (!accepted)
                    return;
                App.OpenUrl(offer.url);
                AddToQueue(offer.id);
            }
        );
    }

    void AddToQueue(string id)
    {
        if (IsDestroyed || queue.Contains(id))
            return;
        queue.Enqueue(id);
        Log.Info($"KorvixOffersManager::AddToQueue('{id}')");
        if (started)
            return;
        started = true;
        Log.Info("KorvixOffersManager::Check - STARTED");
        Check();
    }

    void Check()
    {
        Log.Info("KorvixOffersManager::Check");
        // The id is only peeked at, because Advance takes it out later, after the backend's answer
        // if one is needed.
        if (!queue.TryPeek(out var id))
        {
            Log.Info("KorvixOffersManager::Check - STOPPED");
            started = false;
        }
        else if (buttons.GetValueOrDefault(id)?.gameOffer is not { } offer)
            Advance(isSettled: true, ShortPause);
        else if (GameData.IsPackageIntalled(offer.bundleId))
        {
            Log.Info("KorvixOffersManager::Check - Package installed, Send info to server");
            OfferInstalled(id, OnInstallAnswered);
        }
        else
        {
            Log.Info($"KorvixOffersManager::Check - Package '{offer.bundleId}' not installed");
            Advance(isSettled: false, LongPause);
        }
    }

    void OnInstallAnswered(bool accepted)
    {
        Log.Info($"KorvixOffersManager::Check - Install request done, result = {accepted}");
        // A refused report counts as unsettled, so the id goes to the back and is reported again
        // on a later turn.
        if (!IsDestroyed)
            Advance(accepted, ShortPause);
    }

    /// <summary>An offer that is not settled waits for another turn.</summary>
    void Advance(bool isSettled, float pause)
    {
        // With a and b queued and a not installed, the queue becomes b, a, and b is checked after
        // the long pause.
        var head = queue.Dequeue();
        if (!isSettled)
            queue.Enqueue(head);
        this.Invoke(Check, pause);
    }
}
