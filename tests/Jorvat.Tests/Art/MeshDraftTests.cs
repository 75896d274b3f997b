/*
 * Checks two promises of the mesh builder: cutting a solid leaves closed parts, and shading next
 * to a small detail spares the large face behind it. The cut is judged through Volume, which adds
 * up signed tetrahedra and so gives a true result only for a closed surface.
 */
using Jorvat.Art.Modelling;

namespace Jorvat.Tests.Art;

public class MeshDraftTests
{
    [Fact]
    public void Solids_that_are_cut_stay_closed()
    {
        var whole = new MeshDraft().Slab(0, 0, 0, 4, 3, 10);
        // The rods run the full length from -5 to 5, as the slab does, so the cuts at -2 and 3
        // leave lengths of 3, 5 and 2 and each slice holds exactly that share.
        whole.BothSides(() => whole.Rod(new(1, 2, -5), new(1, 2, 5), 1.5f, 9));
        var slices = whole.Cut(Vector3.UnitZ, -2, 3);
        foreach (var (slice, share) in slices.Zip([0.3f, 0.5f, 0.2f]))
            Assert.Equal(share, Volume(slice) / Volume(whole), 0.002f);
    }

    [Fact]
    public void A_stripe_round_a_wall_does_not_darken_the_whole_wall()
    {
        var wall = new MeshDraft().Slab(0, -1, 0, 1, 4, 6);
        // Remembers how many corners the wall has before the stripe is added, so that the slice
        // below picks out the wall's own corners. This relies on new corners being appended at the
        // end.
        var corners = wall.Vertices.Length;
        wall.Slab(0, 2.2f, 0, 1.2f, 0.6f, 6.2f).Shade(2.2f);
        var sides = wall.Vertices[..corners].ToArray().Where(corner => corner.Normal.Y == 0);
        Assert.All(sides, corner => Assert.InRange(corner.Openness, 0.7f, 1));
    }

    /// <summary>What the faces enclose. It depends on the place of the draft if one of them is missing.</summary>
    static float Volume(MeshDraft draft)
    {
        // A point away from the solid. For a closed surface the choice makes no difference, since
        // the surplus of the faces on one side is taken off again by the others; with a hole the
        // sum shifts.
        var from = new Vector3(20, 30, 40);
        float volume = 0;
        for (var i = 0; i < draft.Indices.Length; i += 3)
        {
            Vector3 Corner(int n) => draft.Vertices[draft.Indices[i + n]].Position - from;
            // Signed volume of the tetrahedron between the point and one triangle. The winding
            // decides the sign.
            volume += Vector3.Dot(Corner(0), Vector3.Cross(Corner(1), Corner(2))) / 6;
        }
        return volume;
    }
}
