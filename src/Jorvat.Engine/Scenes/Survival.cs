namespace Jorvat.Engine.Scenes;

public static class Survival
{
    /// <summary>
    /// The object or null once it is destroyed, so that <c>?.</c>, <c>??</c> and <c>is</c> tell the truth about a
    /// reference that outlives its scene.
    /// </summary>
    public static T? IfAlive<T>(this T? entity)
        where T : SceneEntity => entity ? entity : null;
}
