using Jorvat.Engine.Mathematics;

namespace Jorvat.Engine.Rendering;

/// <summary>Where a camera is in this frame, what it has to see, and which scenery keeps it from that.</summary>
sealed class Lookout
{
    /// <summary>Of the way to the subject. What is farther off may cover any part of the picture.</summary>
    const float NearShare = 0.6f;

    /// <summary>Of the picture. With much less, players would lose the walls behind which they take cover.</summary>
    const float MostCovered = 1 / 6f;
    const float MostCoveredAgain = 1 / 8f;

    /// <summary>Metres by which the subject counts as larger before what has hidden it returns.</summary>
    const float Margin = 0.7f;

    /// <summary>Metres before the subject's places at which their view ends, as it may lean against a wall.</summary>
    const float Contact = 0.4f;

    /// <summary>Times the near plane's depth. That plane cuts nearer surfaces open, or is about to.</summary>
    const float LensReach = 1.3f;

    const int Columns = 12;
    const int Rows = 7;

    /// <summary>Spread over the picture, and each a metre deep.</summary>
    readonly Vector3[] rays = new Vector3[Columns * Rows];

    /// <summary>The places of the subject that are in the picture.</summary>
    readonly List<Vector3> places = [];

    Frustum frustum;
    Vector3 forward;
    Vector3 middle;
    float radius;
    float depth;
    float lensDepth;

    public Vector3 Eye { get; private set; }

    /// <summary>A sphere round all that can be in the way.</summary>
    public Vector4 Region => new((Eye + middle) / 2, Vector3.Distance(Eye, middle) / 2 + radius + Margin);

    public void Aim(Camera camera)
    {
        frustum = camera.Frustum;
        Eye = camera.SceneObject.Position;
        forward = camera.SceneObject.Forward;
        lensDepth = camera.NearPlane * LensReach;
        var corner = camera.ViewportToWorld(Vector3.UnitZ);
        var across = (camera.ViewportToWorld(new(1, 0, 1)) - corner) / Columns;
        var up = (camera.ViewportToWorld(new(0, 1, 1)) - corner) / Rows;
        for (var i = 0; i < rays.Length; i++)
            rays[i] = corner - Eye + across * (i % Columns + 0.5f) + up * (i / Columns + 0.5f);
        AimAt(camera.Subject);
    }

    public bool Sees(Vector4 sphere) => frustum.Sees(sphere.AsVector3(), sphere.W);

    /// <summary>Whether the camera is inside it, or so close that the near plane cuts it open.</summary>
    public bool IsWithin(in SceneryPiece piece) =>
        Vector3.Distance(Eye, piece.Sphere.AsVector3()) < piece.Sphere.W + lensDepth * 2
        && (piece.Encloses(Eye) || IsMet(piece, lensDepth, mostRays: 0));

    /// <param name="isAbsent">Then it is judged more strictly, so that none comes and goes.</param>
    public bool IsHiddenBy(in SceneryPiece piece, bool isAbsent) => HidesSubject(piece, isAbsent ? Margin : 0);

    /// <inheritdoc cref="IsHiddenBy"/>
    public bool IsCrowdedBy(in SceneryPiece piece, bool isAbsent) =>
        CoversPicture(piece, isAbsent ? MostCoveredAgain : MostCovered);

    public bool IsBeforeSubject(in SceneryPiece piece) => Vector3.Dot(piece.Sphere.AsVector3() - Eye, forward) < depth;

    void AimAt(Vector3[] subject)
    {
        middle = Eye;
        radius = lensDepth * 2;
        depth = 0;
        places.Clear();
        if (subject.Length == 0)
            return;

        middle = default;
        foreach (var place in subject)
            middle += place / subject.Length;
        depth = Vector3.Dot(middle - Eye, forward);
        foreach (var place in subject)
        {
            radius = MathF.Max(radius, Vector3.Distance(place, middle));
            if (frustum.Sees(place, 0))
                places.Add(place);
        }
    }

    /// <summary>What is farther away than the subject's middle blocks its path, so it stays, though a gun may reach into it.</summary>
    bool HidesSubject(in SceneryPiece piece, float margin)
    {
        foreach (var place in places)
        {
            var way = place + (place - middle).Normalized() * margin - Eye;
            var untilMiddle = depth / Vector3.Dot(way, forward);
            if (piece.Crosses(Eye, way, MathF.Min(1 - Contact / way.Length(), untilMiddle)))
                return true;
        }
        return false;
    }

    bool CoversPicture(in SceneryPiece piece, float share) =>
        Vector3.Distance(Eye, piece.Sphere.AsVector3()) < piece.Sphere.W + depth * NearShare
        && IsMet(piece, depth * NearShare, (int)(rays.Length * share));

    /// <summary>Whether more than so many of the rays meet it within that depth.</summary>
    bool IsMet(in SceneryPiece piece, float within, int mostRays)
    {
        var met = 0;
        foreach (var ray in rays)
        {
            if (piece.Crosses(Eye, ray, within) && ++met > mostRays)
                return true;
        }
        return false;
    }
}
