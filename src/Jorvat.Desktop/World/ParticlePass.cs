/*
 * Turns particles, lens flares and debug lines into camera-facing quads and draws them with a
 * single call. Draw first stores the camera's axes and resets the count, as Collect and Axes
 * depend on them. Collect then passes everything through Add, which stores a billboard with its
 * sort key. The keys are sorted from far to near, each billboard writes its four corners in that
 * order, and the used part of the arrays is uploaded. The arrays are reused in each frame, and
 * only entries below count are valid.
 */
using Jorvat.Desktop.Gpu;
using Jorvat.Engine.Mathematics;
using Jorvat.Engine.Rendering;

namespace Jorvat.Desktop.World;

/// <summary>Draws all particles, flares and debug lines in one call: with premultiplied alpha, smoke and light mix.</summary>
sealed class ParticlePass(ShaderLibrary shaders) : IDisposable
{
    const int Capacity = 4096;
    const float ThinnestSmoke = 0.22f;

    /// <summary>A spark is as long as the way it makes in this many seconds.</summary>
    const float SparkSeconds = 0.025f;

    /// <summary>
    /// Runs around the edge, so that QuadIndices can split the quad along the diagonal from 0 to 2.
    /// The same values serve as texture coordinates.
    /// </summary>
    static readonly Vector2[] Corners = [new(-1, -1), new(-1, 1), new(1, 1), new(1, -1)];
    static readonly int[] QuadIndices = [0, 1, 2, 0, 2, 3];

    readonly Billboard[] billboards = new Billboard[Capacity];
    readonly float[] nearness = new float[Capacity];
    readonly int[] order = new int[Capacity];
    readonly Vertex[] vertices = new Vertex[Capacity * 4];
    /// <summary>
    /// Never changes, as quads are always written in sequence: the second one gets 4, 5, 6, 4, 6,
    /// 7.
    /// </summary>
    readonly int[] indices = [.. Enumerable.Range(0, Capacity * 6).Select(i => i / 6 * 4 + QuadIndices[i % 6])];
    readonly GpuMesh mesh = new();
    Vector3 right,
        up;
    int count;

    public void Draw(in Viewpoint view, bool warmUp)
    {
        right = view.Camera.SceneObject.Right;
        up = view.Camera.SceneObject.Up;
        count = 0;
        Collect(view);
        // A billboard without size shows nothing, but it makes sure that the draw call below
        // happens and the shader is used.
        if (warmUp)
            Add(view, default);
        if (count == 0)
            return;

        // Blending needs the farthest first. Things 30 and 5 ahead have the keys -30 and -5, so
        // the one at 30 is drawn before the other.
        Array.Sort(nearness, order, 0, count);
        for (var i = 0; i < count; i++)
            billboards[order[i]].WriteTo(vertices.AsSpan(i * 4, 4));
        mesh.Upload(vertices.AsSpan(0, count * 4), indices.AsSpan(0, count * 6), Gl.StreamDraw);

        var toSun = Vector3.TransformNormal(Vector3.Normalize(view.Lighting.ToSun), view.Camera.View);
        shaders.Use("particle", view.Options).Set("uSunOnScreen", new Vector4(toSun.X, toSun.Y, -toSun.Z, 0));
        mesh.Draw();
    }

    public void Dispose() => mesh.Dispose();

    void Collect(in Viewpoint view)
    {
        foreach (var renderer in Renderer.All)
        {
            if (
                renderer is ParticleEmitter { Particles.IsEmpty: false } emitter
                && view.Camera.Shows(emitter.SceneObject.Layer, 0)
            )
                AddParticles(view, emitter);
        }
        foreach (var flare in LensFlare.All)
        {
            var toEye = view.Eye - flare.SceneObject.Position;
            // The radius grows with distance, so a flare looks equally large from anywhere. With
            // brightness 1 at 60 away it is 10, and the centre moves 10 towards the eye, clear of
            // what carries the flare.
            var radius = flare.Brightness * toEye.Length() / 6;
            var place = flare.SceneObject.Position + Vector3.Normalize(toEye) * radius;
            Add(view, new Billboard(place, right * radius, up * radius, flare.Color.ToVector(), ParticleLook.Fire, 0));
        }
        foreach (var line in DebugLines.Showing)
        {
            Vector3 middle = (line.From + line.To) / 2,
                along = (line.To - line.From) / 2;
            // At right angles to both the line and the view of it, so the strip turns its flat
            // side to the eye.
            var across = Vector3.Normalize(Vector3.Cross(along, middle - view.Eye)) * 0.03f;
            Add(view, new Billboard(middle, along, across, line.Colour.ToVector(), ParticleLook.Chip, 0));
        }
    }

    void AddParticles(in Viewpoint view, ParticleEmitter emitter)
    {
        var style = emitter.Style;
        var frustum = view.Frustum;
        foreach (ref readonly var particle in emitter.Particles)
        {
            var colour = style.ColourOf(particle);
            colour.W *= Presence(view, particle.Position, particle.Radius, style.Look);
            // Written as a negation so that NaN, which fails every comparison, is dropped too.
            if (!(colour.W > 0.01f) || !frustum.Sees(particle.Position, particle.Radius))
                continue;
            var (across, along) = Axes(style.Look, particle);
            Add(view, new Billboard(particle.Position, across, along, colour, style.Look, particle.Seed));
        }
    }

    /// <summary>
    /// What fills the screen fades away: it would blind the player and cost the most to draw. Smoke also thins out
    /// where it rises between the camera and the aim, as that of the own gun, the own burning engine and a shot that fell
    /// short does. What counts is how near it looks, so a zoomed view sees through more of it.
    /// </summary>
    static float Presence(in Viewpoint view, Vector3 place, float radius, ParticleLook look)
    {
        var ahead = Vector3.Dot(place - view.Eye, view.Forward);
        var looksAhead = ahead * view.Narrowing;
        // For a radius of 2 a particle is gone at 3, half there at 5 and whole from 7 on. Behind
        // the eye it is always gone.
        var presence = Math.Clamp((looksAhead / radius - 1.5f) / 2, 0, 1);
        // Leaving at 0 also keeps the division by looksAhead below away from zero.
        if (look != ParticleLook.Smoke || presence == 0)
            return presence;
        var offAim = Vector3.Distance(place, view.Eye + view.Forward * ahead) / looksAhead;
        // Either is enough for full smoke: looking 22 away, or lying 0.3 off the aim for each unit
        // of that distance. Smoke right on the aim at 18 gets (18 - 14) / 8, so half.
        var clear = MathF.Max((looksAhead - 14) / 8, (offAim - 0.15f) / 0.15f);
        return presence * Math.Clamp(clear, ThinnestSmoke, 1);
    }

    (Vector3, Vector3) Axes(ParticleLook look, in Particle particle)
    {
        var onScreen = new Vector2(Vector3.Dot(particle.Velocity, right), Vector3.Dot(particle.Velocity, up));
        // Sparks point along their flight on screen. Chips tumble, with the seed giving both start
        // and speed: at 0.75 they turn 5 radians per unit of age, below 0.5 the other way, at 0.5
        // not at all.
        var (sin, cos) = MathF.SinCos(
            look switch
            {
                ParticleLook.Spark => MathF.Atan2(onScreen.Y, onScreen.X),
                ParticleLook.Chip => particle.Seed * MathF.Tau + particle.Age * (particle.Seed - 0.5f) * 20,
                _ => 0,
            }
        );
        // Only movement across the screen counts, so a spark flying straight at the camera stays
        // round.
        var stretch = look == ParticleLook.Spark ? onScreen.Length() * SparkSeconds : 0;
        return ((right * cos + up * sin) * (particle.Radius + stretch), (up * cos - right * sin) * particle.Radius);
    }

    void Add(in Viewpoint view, in Billboard billboard)
    {
        // What no longer fits is left out. Collect adds debug lines last, so they are the first to
        // go.
        if (count == Capacity)
            return;
        billboards[count] = billboard;
        // Has to be written anew each time, as the sort of the last frame shuffled it.
        order[count] = count;
        nearness[count++] = Vector3.Dot(view.Eye - billboard.Centre, view.Forward);
    }

    /// <summary>
    /// HalfX and HalfY reach from the centre to the edges, so the quad is twice as long and wide.
    /// </summary>
    readonly record struct Billboard(
        Vector3 Centre,
        Vector3 HalfX,
        Vector3 HalfY,
        Vector4 Colour,
        ParticleLook Look,
        float Seed
    )
    {
        /// <summary>The normal carries the seed and the look: x seed, y 1 for light, z 1 for a chip.</summary>
        public void WriteTo(Span<Vertex> quad)
        {
            var traits = new Vector3(
                Seed,
                Look is ParticleLook.Fire or ParticleLook.Spark ? 1 : 0,
                Look == ParticleLook.Chip ? 1 : 0
            );
            var vertex = new Vertex(Centre, traits, Color.FromVector(Colour));
            for (var i = 0; i < quad.Length; i++)
                quad[i] = vertex with
                {
                    Position = Centre + HalfX * Corners[i].X + HalfY * Corners[i].Y,
                    Uv = Corners[i],
                };
        }
    }
}
