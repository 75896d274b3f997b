/*
 * Renders exhibits, and land if given, into textures on the processor. The constructor poses the
 * exhibits, joins all meshes into one pair of arrays and draws the sun's view of them for shadows.
 * Photograph then draws a plate from the camera's lens, and Shade turns each hit into light by way
 * of Daylight. Portrait only works out a lens and hands it to Photograph. The scene is fixed once
 * built, so one diorama can serve many pictures.
 */
using Jorvat.Engine.Mathematics;
using Jorvat.Engine.Rendering;

namespace Jorvat.Art.Photography;

/// <summary>Takes pictures at bake time, without a graphics card. Without a ground the background stays clear.</summary>
public sealed class Diorama
{
    /// <summary>
    /// Samples along each side of a pixel, so four in all.
    /// </summary>
    const int Samples = 2;

    readonly Daylight light;
    readonly Ground? ground;
    readonly Vertex[] vertices;
    readonly int[] indices;
    /// <summary>
    /// Exhibits come first in the joined arrays, and Shade tells them from land by comparing an
    /// index with this.
    /// </summary>
    readonly int firstGroundVertex;
    readonly DepthPlate shadows;
    readonly float shadowBias;

    /// <param name="closeUp">Spends all the shadows' sharpness on that much of the scene.</param>
    public Diorama(
        Lighting lighting,
        IEnumerable<Exhibit> exhibits,
        Ground? ground = null,
        (Vector3 Centre, float Reach)? closeUp = null
    )
    {
        light = new Daylight(lighting);
        this.ground = ground;
        Mesh[] objects = [.. exhibits.Select(Posed)];
        Mesh[] land = ground is null ? [] : [Surface(ground), ground.Backdrop ?? new Mesh([], [])];
        firstGroundVertex = objects.Sum(mesh => mesh.Vertices.Length);
        (vertices, indices) = Join([.. objects, .. land]);

        // Land is left out here, so it does not affect where Portrait stands.
        Bounds = new Mesh(vertices[..firstGroundVertex], []).Bounds;
        var (centre, reach) =
            closeUp ?? (Bounds.Center, ground is null ? Bounds.Size.Length() / 2 : ground.Heights.Size.X * 0.55f);
        var side =
            closeUp is not null ? 4096
            : ground is null ? 512
            : 1280;
        shadows = new DepthPlate(Lens.Parallel(centre, light.ToSun, reach), side, side, vertices, indices);
        // The bias grows with the area that each shadow pixel covers: a close-up with a reach of 8
        // gets 8 * 3.5 / 4096, about 0.007.
        shadowBias = reach * 3.5f / side;
    }

    /// <summary>The box round the exhibits.</summary>
    public Bounds Bounds { get; }

    /// <summary>A picture from a direction, from as near as still shows all exhibits.</summary>
    public Texture Portrait(Vector3 toEye, int width, int height)
    {
        var lens = Lens.Perspective(
            Bounds.Center + Vector3.Normalize(toEye) * Bounds.Size.Length() * 2.2f,
            Bounds.Center,
            30,
            (float)width / height
        );
        // Measures where the vertices, land included, fall on a trial picture, to centre and
        // enlarge them afterwards.
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var clip in vertices.Select(vertex => Vector4.Transform(vertex.Position, lens.Projection)))
            (min, max) = (Vector2.Min(min, clip.AsVector2() / clip.W), Vector2.Max(max, clip.AsVector2() / clip.W));
        // The picture spans 2 units, so 1.92 leaves a narrow border. A scene measuring 0.8 by 0.5
        // is enlarged 2.4 times.
        var zoom = 1.92f / MathF.Max(max.X - min.X, max.Y - min.Y);
        // This comes after the projection, so the shift is multiplied by W and comes out the same
        // for near and far points.
        var framing = Matrix4x4.CreateTranslation(new(-(min + max) / 2, 0)) * Matrix4x4.CreateScale(zoom, zoom, 1);
        return Photograph(lens with { Projection = lens.Projection * framing }, width, height);
    }

    public Texture Photograph(Lens lens, int width, int height)
    {
        var plate = new DepthPlate(lens, width * Samples, height * Samples, vertices, indices);
        Matrix4x4.Invert(lens.Projection, out var toWorld);
        return Texture.Paint(
            width,
            height,
            (x, y) =>
            {
                // Samples are developed before they are summed, so a very bright one counts as 1
                // at most and cannot drown out the others at an edge.
                var sum = Vector4.Zero;
                for (var i = 0; i < Samples * Samples; i++)
                {
                    if (
                        plate.TryRead(
                            x * Samples + i % Samples,
                            y * Samples + i / Samples,
                            out var first,
                            out var weights
                        )
                    )
                        sum += new Vector4(light.Developed(Shade(lens, first, weights)), 1);
                    else if (ground is not null)
                        sum += new Vector4(Sky(lens, toWorld, new(2f * x / width - 1, 1 - 2f * y / height)), 1);
                }
                // Colour is averaged over the samples that were filled and alpha over all four:
                // three hits give their own mean colour at alpha 0.75. The floor of 1 avoids
                // dividing by zero in an empty pixel.
                var colour = sum / MathF.Max(sum.W, 1);
                return new Color(colour.X, colour.Y, colour.Z, sum.W / (Samples * Samples));
            }
        );
    }

    static Mesh Posed(Exhibit exhibit)
    {
        Vertex Pose(Vertex vertex)
        {
            vertex.Position = Vector3.Transform(vertex.Position, exhibit.Pose);
            vertex.Normal = Vector3.Normalize(Vector3.TransformNormal(vertex.Normal, exhibit.Pose));
            // The tint reaches only painted or wind-blown vertices. Its fourth component is 1
            // because Shade reads the vertex's alpha as openness.
            if (vertex.Finish == Finish.Painted || vertex.Motion == VertexMotion.Wind)
                vertex.Color *= Color.FromVector(new(exhibit.Tint, 1));
            return vertex;
        }

        return new Mesh(Array.ConvertAll(exhibit.Mesh.Vertices, Pose), exhibit.Mesh.Indices);
    }

    static Mesh Surface(Ground ground)
    {
        // Corners are numbered row by row, and the last row and column start no cell. With two
        // cells across, row is 3 and cell 0 becomes the triangles 0, 3, 4 and 0, 4, 1.
        var row = ground.Heights.CellsX + 1;
        var corners = Enumerable.Range(0, row * (ground.Heights.CellsZ + 1));
        var cells = corners.SkipLast(row).Where(i => i % row < row - 1);
        return new Mesh(
            [.. corners.Select(i => ground.VertexAt(i % row, i / row))],
            [.. cells.SelectMany(i => new[] { i, i + row, i + row + 1, i, i + row + 1, i + 1 })]
        );
    }

    static (Vertex[], int[]) Join(Mesh[] meshes)
    {
        List<Vertex> vertices = new(meshes.Sum(mesh => mesh.Vertices.Length));
        List<int> indices = new(meshes.Sum(mesh => mesh.Indices.Length));
        foreach (var mesh in meshes)
        {
            // Indices must be shifted before this mesh's vertices are added, while the count is
            // still where they will begin.
            foreach (var index in mesh.Indices)
                indices.Add(index + vertices.Count);
            vertices.AddRange(mesh.Vertices);
        }
        return ([.. vertices], [.. indices]);
    }

    Vector3 Sky(Lens lens, Matrix4x4 toWorld, Vector2 onPicture)
    {
        // Takes a point far along the pixel's ray back into the world to get its direction from
        // the eye.
        var far = Vector4.Transform(new Vector3(onPicture, 0.9f), toWorld);
        return light.Developed(light.Sky(Vector3.Normalize(far.AsVector3() / far.W - lens.Eye)));
    }

    Vector3 Shade(Lens lens, int first, Vector3 weights)
    {
        var (a, b, c) = (vertices[indices[first]], vertices[indices[first + 1]], vertices[indices[first + 2]]);
        var place = a.Position * weights.X + b.Position * weights.Y + c.Position * weights.Z;
        var normal = Vector3.Normalize(a.Normal * weights.X + b.Normal * weights.Y + c.Normal * weights.Z);
        var ink = a.Color.ToVector() * weights.X + b.Color.ToVector() * weights.Y + c.Color.ToVector() * weights.Z;
        // Squaring the blended ink makes it linear. Its W is read unsquared further down, as
        // openness.
        var colour = (ink * ink).AsVector3();
        // Finish cannot be blended, so the first corner decides for the triangle. Glowing surfaces
        // skip light, shadow, water and haze.
        if (a.Finish == Finish.Glowing)
            return colour * 3;

        // On land the vertex colour holds weights of dirt, rock and dryness, not a pigment, and
        // Uv.X holds the paving.
        colour =
            indices[first] < firstGroundVertex
                ? light.Snowed(colour, normal)
                : light.Soil(place, ink.AsVector3(), Vector3.Dot(new(a.Uv.X, b.Uv.X, c.Uv.X), weights));
        var toEye = Vector3.Normalize(lens.Eye - place);
        // The point is moved off the surface and towards the sun so that the surface does not
        // shadow itself.
        float sunShare = shadows.Sees(place + (normal + light.ToSun) * shadowBias) ? 1 : 0;
        var gloss = a.Finish switch
        {
            Finish.Metal => 0.55f,
            Finish.Painted => 0.35f,
            _ => 0,
        };
        colour = light.Lit(colour, normal, ink.W, sunShare, toEye, gloss);
        // Without a ground the comparison is with null and so false.
        if (place.Y < ground?.WaterLevel)
            colour = light.UnderWater(colour, ground.WaterLevel - place.Y, toEye);
        // Haze goes on after water, since it lies between the surface and the eye; parallel lenses
        // go without.
        return lens.IsParallel ? colour : light.Hazed(colour, place, lens.Eye);
    }
}
