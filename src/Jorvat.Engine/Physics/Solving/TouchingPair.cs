/*
 * Tells the components on both sides of a touch when it starts, goes on and ends. Begin records
 * the two sides, AddContact gathers points until the first ReportTouch, and ReportEnd sends the
 * exit and drops the references, after which the pair can begin again. The Tell overloads narrow
 * step by step from both sides to one side, to one object and to one component.
 */
using Jorvat.Engine.Hosting;
using Jorvat.Engine.Scenes;

namespace Jorvat.Engine.Physics;

/// <summary>Two colliders that touch or overlap, with all it takes to send each side an exit that matches its enter.</summary>
sealed class TouchingPair
{
    const int MostContacts = 8;

    readonly Side first = new();
    readonly Side second = new();
    int contactCount;

    enum News
    {
        Enter,
        Stay,
        Exit,
    }

    public (int, int) Key { get; private set; }
    public bool IsTrigger { get; private set; }
    /// <summary>
    /// Set when a step finds the pair; TouchLedger.Report clears it, so a pair must be found again
    /// in each step to last.
    /// </summary>
    public bool IsSeen { get; set; }
    public bool HasEntered { get; private set; }

    /// <summary>False once a side has gone or changed, even if a hook did that a moment ago.</summary>
    public bool IsIntact =>
        first.IsUnchanged && second.IsUnchanged && IsTrigger == (first.Collider.IsTrigger || second.Collider.IsTrigger);

    /// <summary>
    /// The smaller id comes first, so colliders 7 and 3 give (3, 7) in either order.
    /// </summary>
    public static (int, int) KeyOf(Collider a, Collider b) => (Math.Min(a.Id, b.Id), Math.Max(a.Id, b.Id));

    public void Begin(Collider a, Collider b)
    {
        first.Take(a);
        second.Take(b);
        Key = KeyOf(a, b);
        IsTrigger = a.IsTrigger || b.IsTrigger;
        HasEntered = false;
        contactCount = 0;
    }

    /// <summary>The normal and the velocity are as the given collider sees them.</summary>
    public void AddContact(Collider collider, Vector3 point, Vector3 normal, Vector3 relativeVelocity)
    {
        // Contacts describe the first touch only: once the enter is out, or eight points are
        // stored, further ones are dropped.
        if (HasEntered || contactCount == MostContacts)
            return;
        // The given collider may be either side. The opposite side gets the mirror image, so a
        // normal of (0, 1, 0) reaches it as (0, -1, 0).
        var (own, other) = ReferenceEquals(collider, first.Collider) ? (first, second) : (second, first);
        own.RelativeVelocity = relativeVelocity;
        other.RelativeVelocity = -relativeVelocity;
        own.Contacts[contactCount] = new ContactPoint(point, normal, own.Collider);
        other.Contacts[contactCount++] = new ContactPoint(point, -normal, other.Collider);
    }

    public void ReportTouch()
    {
        var isNew = !HasEntered;
        HasEntered = true;
        // A solid pair is silent between its enter and its exit, while a trigger pair gets a stay
        // in each later step.
        if (isNew || IsTrigger)
            Tell(isNew ? News.Enter : News.Stay);
    }

    public void ReportEnd()
    {
        // Tell slices the contacts by this count, so an exit carries no points.
        contactCount = 0;
        // A pair that ends before its first report has sent no enter and therefore sends no exit.
        if (HasEntered)
            Tell(News.Exit);
        // Forgetting comes last, because the exit hooks still need the colliders and bodies of
        // both sides.
        first.Forget();
        second.Forget();
    }

    void Tell(News news)
    {
        Tell(news, first, second);
        Tell(news, second, first);
    }

    void Tell(News news, Side own, Side other)
    {
        Tell(news, own.Collider.SceneObject, own, other);
        // A body on another object than its collider hears the news too; on the same object a
        // second call would tell its components twice.
        if (own.Body is { } body && !ReferenceEquals(body.SceneObject, own.Collider.SceneObject))
            Tell(news, body.SceneObject, own, other);
    }

    void Tell(News news, SceneObject receiver, Side own, Side other)
    {
        var collision = new Collision
        {
            OwnCollider = own.Collider,
            Other = other.Collider,
            OtherLayer = other.Layer,
            RelativeVelocity = news == News.Enter ? own.RelativeVelocity : default,
            Contacts = own.Contacts.AsSpan(0, contactCount),
        };
        // The count is read afresh in each round, since a hook may change the component list.
        for (var i = 0; receiver != null && i < receiver.Components.Count; i++)
        {
            // Each hook has its own try, so one that throws is logged and the remaining components
            // are still told.
            try
            {
                Tell(news, receiver.Components[i], collision);
            }
            catch (Exception fault)
            {
                Log.Unhandled(fault, receiver);
            }
        }
    }

    void Tell(News news, Component listener, in Collision collision)
    {
        switch (news)
        {
            case News.Enter when IsTrigger:
                listener.TellTriggerEntered(collision.Other);
                break;
            // Needs no trigger test, because ReportTouch sends a stay only for trigger pairs.
            case News.Stay:
                listener.TellTriggerStayed(collision.Other);
                break;
            case News.Exit when IsTrigger:
                listener.TellTriggerExited(collision.Other);
                break;
            case News.Enter:
                listener.TellCollisionEntered(collision);
                break;
            case News.Exit:
                listener.TellCollisionExited(collision);
                break;
        }
    }

    sealed class Side
    {
        public Collider Collider { get; private set; } = null!;
        public Body? Body { get; private set; }
        public int Layer { get; private set; }
        public Vector3 RelativeVelocity { get; set; }
        public ContactPoint[] Contacts { get; } = new ContactPoint[MostContacts];

        /// <summary>
        /// Compares the collider as it is now with what Take recorded, so a change of layer or body
        /// ends the pair just as removal does.
        /// </summary>
        public bool IsUnchanged =>
            Collider.IsRunning
            && !Collider.SceneObject.IsDoomed
            && Collider.SceneObject.Layer == Layer
            && ReferenceEquals(Collider.Carrier, Body);

        public void Take(Collider collider)
        {
            Collider = collider;
            // Body and layer are recorded rather than looked up later, so the exit goes to the
            // body that got the enter, even if the collider has since changed carriers.
            Body = collider.Carrier;
            Layer = collider.SceneObject.Layer;
        }

        /// <summary>A pair that waits to be used again must not keep a scene alive.</summary>
        public void Forget()
        {
            Collider = null!;
            Body = null;
            Array.Clear(Contacts);
        }
    }
}
