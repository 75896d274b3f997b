namespace Jorvat.Game.Ui;

/// <summary>Asks panels of certain types to hide (false), or lets them show again (true).</summary>
public sealed record ChangeElementStateRequestInfo(object sender, IReadOnlySet<Type>? recipients, bool state)
{
    public ChangeElementStateRequestInfo(object sender, Type recipient, bool state)
        : this(sender, new HashSet<Type> { recipient }, state) { }

    public bool ForMe(Type type) => recipients?.Contains(type) == true;

    /// <summary>Enters its sender in, or takes it out of, the set of those who want a panel hidden. True if the set changed.</summary>
    public bool ApplyTo(ISet<object> hiders) => state ? hiders.Remove(sender) : hiders.Add(sender);
}
