using Jorvat.Art.Modelling;
using Jorvat.Engine.Rendering;

namespace Jorvat.Art.Items;

/// <summary>The arrow that shows the way in the first battle: a gold plate on a dark one, lying flat and pointing along z.</summary>
public static class LessonArrow
{
    public static Model Model
    {
        get
        {
            var mesh = new MeshDraft();
            mesh.Within(
                Matrix4x4.CreateRotationZ(MathF.PI / 2),
                () =>
                {
                    Plate(mesh.Ink(0x30200C), rim: 0.06f, bottom: -0.14f, top: 0);
                    Plate(mesh.Glow(0xF0A020), rim: 0, bottom: 0, top: 0.06f);
                }
            );
            var root = new ModelNode(nameof(LessonArrow));
            root.Add(new("Mesh") { Mesh = mesh.ToMesh(), Shadows = ShadowCasting.None });
            return new Model(root);
        }
    }

    static void Plate(MeshDraft mesh, float rim, float bottom, float top)
    {
        var (tail, shaft, barb) = (-0.75f - rim, 0.22f + rim, 0.6f + 2.2f * rim);
        mesh.Prism([new(tail, -shaft), new(0, -shaft), new(0, shaft), new(tail, shaft)], bottom, top)
            .Prism([new(-rim, -barb), new(0.8f + 1.7f * rim, 0), new(-rim, barb)], bottom, top);
    }
}
