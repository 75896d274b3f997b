using Jorvat.Engine.Navigation;
using Jorvat.Engine.Rendering;

namespace Jorvat.Art.Props;

/// <summary>A part of a prop that turns about its own y axis. The game knows by its name how fast.</summary>
/// <param name="Hub">Where the prop carries it.</param>
/// <param name="Blocks">The boxes that stop shells, and turn with it.</param>
public sealed record TurningPart(string Name, Mesh Mesh, Placement Hub, params Footprint[] Blocks);
