/*
 * Keeps an aligner up to date by listening to its members. OnStarted takes the members from the
 * subclass's GetItemsList, subscribes to their state senders and to the events of those that have
 * a label, and every handler ends in Align. OnDestroyed undoes the subscriptions from the two
 * lists kept here.
 */
namespace Jorvat.Game.Ui;

/// <summary>An aligner that can be filled at run time, and aligns again when a member is switched or its text changes.</summary>
public abstract class UniAlignerBase : Component
{
    readonly List<StateEventSender> senders = [];
    readonly List<Label> labels = [];

    public abstract void Align();

    /// <summary>Position -1 appends. It does not align by itself.</summary>
    public abstract void AddItem(Widget? widget, float paddingBefore = 0, float paddingAfter = 0, int position = -1);

    public abstract List<SceneObject> GetItemsList();

    public abstract bool IsVertical();

    public abstract void Clear();

    protected override void OnEnabled() => Align();

    protected override void OnStarted()
    {
        foreach (var member in GetItemsList())
        {
            ListenTo(member);
            if (!member.TryGet(out Label? label))
                continue;
            // Remembered here because the subclass's list may have changed by the time OnDestroyed
            // has to unsubscribe.
            labels.Add(label);
            label.TextChanged += OnLabelChanged;
            label.FontChanged += OnLabelChanged;
            label.ScaleChanged += OnLabelChanged;
        }
        Align();
    }

    protected override void OnDestroyed()
    {
        senders.ForEach(sender => sender.StateChanged -= OnButtonStateChanged);
        foreach (var label in labels)
        {
            label.TextChanged -= OnLabelChanged;
            label.FontChanged -= OnLabelChanged;
            label.ScaleChanged -= OnLabelChanged;
        }
    }

    protected virtual void OnButtonStateChanged(StateEventSender sender, bool enabled) => Align();

    /// <summary>
    /// Safe to repeat for the same member: one added through AddItem before OnStarted is met again
    /// there, and without the Contains check it would align twice for each change.
    /// </summary>
    protected void ListenTo(SceneObject member)
    {
        var sender = member.GetOrAdd<StateEventSender>();
        if (senders.Contains(sender))
            return;
        senders.Add(sender);
        sender.StateChanged += OnButtonStateChanged;
    }

    void OnLabelChanged(Label label) => Align();
}
