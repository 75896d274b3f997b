using Jorvat.Art.Modelling;

namespace Jorvat.Art.Vehicles;

/// <summary>A track stretched round its wheels and cut into equal links, each of which knows the way to the next.</summary>
public sealed class TrackBelt
{
    public const float Thickness = 0.12f;
    const float WantedPitch = 0.34f;

    readonly RoadWheel[] wheels;
    readonly float halfWidth;
    readonly Vector2[] loop;
    readonly float length;
    readonly int links;

    public TrackBelt(RoadWheel[] wheels, float width)
    {
        this.wheels = wheels;
        halfWidth = width / 2;
        loop = Outline(36, 0);
        length = Legs().Sum(leg => Vector2.Distance(leg.From, leg.To));
        links = (int)MathF.Round(length / WantedPitch);
    }

    float Pitch => length / links;

    public MeshDraft Far() => new MeshDraft().Ink(0x46423E).Prism(Outline(8, Thickness), -halfWidth, halfWidth);

    public MeshDraft Near()
    {
        var mesh = Band();
        var link = Link();
        for (var i = 0; i < links; i++)
        {
            var (here, next) = (Frame(i), Frame(i + 1));
            var first = mesh.Vertices.Length;
            mesh.Add(link, here);
            for (var corner = 0; corner < link.Vertices.Length; corner++)
            {
                ref var vertex = ref mesh.Vertices[first + corner];
                vertex.Motion = Vector3.Transform(link.Vertices[corner].Position, next) - vertex.Position;
            }
        }
        return mesh;
    }

    Vector2[] Outline(int corners, float grownBy) =>
        Outlines.ConvexHull(wheels.SelectMany(wheel => wheel.Rim(corners, grownBy)));

    IEnumerable<(Vector2 From, Vector2 To)> Legs() => loop.Zip(loop.Skip(1).Append(loop[0]));

    // Seen through the gaps between the links and from inside the loop.
    MeshDraft Band()
    {
        var mesh = new MeshDraft().Ink(0x2C2A28);
        var band = Outline(12, 0.03f);
        foreach (var (from, to) in band.Zip(band.Skip(1).Append(band[0])))
        {
            var x = halfWidth * 0.92f;
            Vector3[] strip =
            [
                new(-x, from.Y, from.X),
                new(x, from.Y, from.X),
                new(x, to.Y, to.X),
                new(-x, to.Y, to.X),
            ];
            mesh.Face(strip).Face([.. Enumerable.Reverse(strip)], 1.4f);
        }
        return mesh;
    }

    // A low ridge: as few faces as read as a link with a grouser.
    MeshDraft Link()
    {
        var half = Pitch * 0.44f;
        Vector2[] ridge =
        [
            new(half, 0),
            new(half * 0.8f, Thickness * 0.8f),
            new(-half * 0.4f, Thickness * 1.15f),
            new(-half, 0),
        ];
        Vector3 Corner(int i, float x) => new(x, ridge[i].Y, ridge[i].X);

        var mesh = new MeshDraft().Metal(Pigments.Track);
        for (var i = 0; i < 3; i++)
            mesh.Quad(
                Corner(i, -halfWidth),
                Corner(i, halfWidth),
                Corner(i + 1, halfWidth),
                Corner(i + 1, -halfWidth),
                i == 1 ? 1.3f : 0.9f
            );
        return mesh.BothSides(() =>
            mesh.Quad(Corner(3, halfWidth), Corner(2, halfWidth), Corner(1, halfWidth), Corner(0, halfWidth), 1.15f)
        );
    }

    // Links are counted against the loop's direction: on top they run forward, as when driving ahead.
    Matrix4x4 Frame(int link)
    {
        var (front, back) = (PointAt(-(link + 0.42f) * Pitch), PointAt(-(link - 0.42f) * Pitch));
        var forward = Vector3.Normalize(front - back);
        return Matrix4x4.CreateWorld((front + back) / 2, -forward, Vector3.Cross(forward, Vector3.UnitX));
    }

    Vector3 PointAt(float distance)
    {
        distance = (distance % length + length) % length;
        var point = loop[0];
        foreach (var (from, to) in Legs())
        {
            var leg = Vector2.Distance(from, to);
            if (distance is >= 0 && distance < leg)
                point = Vector2.Lerp(from, to, distance / leg);
            distance -= leg;
        }
        return new(0, point.Y, point.X);
    }
}
