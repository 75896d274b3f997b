/*
 * Builds the pager's pages over several frames and publishes Instance only when all is ready.
 * Until then SetActivePage and EnqueuePage find no pager and log an error. The history and queues
 * are static, so they are emptied here of what an earlier pager left.
 */
namespace Jorvat.Game.Ui;

public sealed partial class GUIPager
{
    protected override void OnCreated()
    {
        // A pager without pages, or one that finds another registered, switches itself off and
        // prepares nothing.
        if (pages.Length == 0 || Instance != null)
            SceneObject.IsActive = false;
        else
            StartRoutine(Prepare());
    }

    /// <summary>Spreads the work over frames, one object in each.</summary>
    IEnumerator Prepare()
    {
        foreach (var page in pages)
        {
            if (page is not { template: { } template, parentForInstantiating: { } parent })
                continue;
            var copy = template.DraftUnderOwnName();
            copy.LocalPosition = default;
            page.pageActivityInterface = copy.Spawn(parent).Get<IInterfaceModule>();
            yield return Wait.NextFrame;
        }
        foreach (var starter in objectsToActivateOnAwake)
        {
            starter.IsActive = true;
            yield return Wait.NextFrame;
        }
        ClearHistory();
        foreach (var part in ObjectsOf(page => page.awakeOnLoad).Where(part => !part.IsActiveInHierarchy))
        {
            part.IsActive = true;
            yield return Wait.NextFrame;
            part.IsActive = false;
        }
        // Switched off directly, not through Page.Active: that starts false, and its setter
        // returns early when the value is unchanged.
        foreach (var part in ObjectsOf(_ => true).Where(part => part.IsActive))
        {
            part.IsActive = false;
            yield return Wait.NextFrame;
        }
        PagesQueue.Clear();
        ActionsQueue.Clear();
        Sole<GUIPager>.Instance = this;
        this.Listen(EventId.OnReadyToStartWindowsQueue, () => StartRoutine(DrainQueues()));
    }

    IEnumerable<SceneObject> ObjectsOf(Func<Page, bool> chosen) =>
        pages.Where(chosen).SelectMany(page => page.PresentObjects());
}
