using System.Runtime.InteropServices;
using Jorvat.Engine.Hosting;

namespace Jorvat.Engine.Rendering;

/// <summary>
/// Takes away the scenery that hides a camera's subject. Each piece is either solid or gone: it fades as a whole, and its
/// shadow stays.
/// </summary>
public sealed class ClearView : Drawn<ClearView>
{
    const float FadeSeconds = 0.2f;

    /// <summary>What has been in nobody's way for so long returns.</summary>
    const float IdleSeconds = 0.4f;

    /// <summary>A camera that moves by more metres in a frame shows another place.</summary>
    const float Cut = 6;

    readonly Surroundings surroundings = new();
    readonly List<Absence> absent = [];
    Lookout lookout = new();
    Lookout lastLookout = new();

    static ClearView() => FrameSystems.On(FrameStage.BeforeDrawing, UpdateAll);

    public required Camera Camera { get; init; }

    /// <summary>All that is not solid in this frame.</summary>
    public ReadOnlySpan<Absence> Absent => CollectionsMarshal.AsSpan(absent);

    /// <param name="index">Of a placement, if the owner is a <see cref="SceneryKind"/>.</param>
    public float OpacityOf(object owner, int index = 0) =>
        Find(owner, index) is >= 0 and var found ? absent[found].Opacity : 1;

    /// <summary>Whether no solid scenery stands between two places, both of them near the camera or its subject.</summary>
    public bool IsClear(Vector3 from, Vector3 to)
    {
        foreach (ref readonly var piece in surroundings.Near)
        {
            if (OpacityOf(piece.Owner, piece.Index) > 0 && piece.Crosses(from, to - from, 1))
                return false;
        }
        return true;
    }

    static void UpdateAll()
    {
        foreach (var view in All)
            view.Update();
    }

    void Update()
    {
        (lookout, lastLookout) = (lastLookout, lookout);
        lookout.Aim(Camera);
        var isCut = Vector3.Distance(lookout.Eye, lastLookout.Eye) > Cut;
        if (isCut)
            absent.Clear();
        surroundings.Find(lookout.Region);
        foreach (ref var absence in CollectionsMarshal.AsSpan(absent))
            absence.IdleSeconds += Time.Delta;
        foreach (ref readonly var piece in surroundings.Near)
            Judge(piece, isCut);
        for (var i = absent.Count - 1; i >= 0; i--)
        {
            if (!Fade(ref CollectionsMarshal.AsSpan(absent)[i]))
                absent.RemoveAt(i);
        }
    }

    void Judge(in SceneryPiece piece, bool isCut)
    {
        var isAbsent = Find(piece.Owner, piece.Index) >= 0;
        var isAroundCamera = lookout.IsWithin(piece);
        var hidesSubject = lookout.IsHiddenBy(piece, isAbsent);
        if (isAroundCamera || hidesSubject || lookout.IsCrowdedBy(piece, isAbsent))
            Dismiss(piece, atOnce: isCut || isAroundCamera);
        if (hidesSubject)
            DismissWallOf(piece, isCut);
    }

    /// <summary>Single sections would look forgotten. What is beside the subject or ahead of it stays, as its cover.</summary>
    void DismissWallOf(in SceneryPiece section, bool isCut)
    {
        foreach (ref readonly var other in surroundings.Near)
        {
            if (section.IsInLineWith(other) && lookout.IsBeforeSubject(other))
                Dismiss(other, isCut);
        }
    }

    void Dismiss(in SceneryPiece piece, bool atOnce)
    {
        var known = Find(piece.Owner, piece.Index);
        if (known < 0)
        {
            known = absent.Count;
            absent.Add(new(piece.Owner, piece.Index, Opacity: 1));
        }
        ref var absence = ref CollectionsMarshal.AsSpan(absent)[known];
        absence.IdleSeconds = 0;
        absence.Sphere = piece.Sphere;
        // From within, or just come into the picture, it would not be seen to fade as a whole.
        if (atOnce || !lastLookout.Sees(piece.Sphere))
            absence.Opacity = 0;
    }

    /// <summary>False once it is solid again, or out of the picture.</summary>
    bool Fade(ref Absence absence)
    {
        var step = Time.Delta / FadeSeconds;
        absence.Opacity = Math.Clamp(absence.Opacity + (absence.IdleSeconds >= IdleSeconds ? step : -step), 0, 1);
        return absence.Opacity < 1 && lookout.Sees(absence.Sphere);
    }

    int Find(object owner, int index)
    {
        for (var i = 0; i < absent.Count; i++)
        {
            if (ReferenceEquals(absent[i].Owner, owner) && absent[i].Index == index)
                return i;
        }
        return -1;
    }
}
