using Jorvat.Engine.Hosting;
using Jorvat.Engine.Scenes;

namespace Jorvat.Playtest;

/// <summary>What the player sees, in words.</summary>
public static partial class ScreenReport
{
    public static string Describe() => $"At {Time.Real:0.0} s, in the scene '{Stage.SceneName}'.\n{Widgets()}";
}
