using Jorvat.Engine.Scenes;

namespace Jorvat.Engine.Rendering;

/// <summary>Writes the value that a clip has at <paramref name="time"/>, mixed by weight into what is there.</summary>
public delegate void ClipTrack(SceneObject root, float time, float weight);
