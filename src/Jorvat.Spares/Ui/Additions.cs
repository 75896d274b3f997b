namespace Jorvat.Spares.Ui;

/// <summary>Searches below an object that may be missing.</summary>
public static class Additions
{
    public static SceneObject? GetObjectByNameInChildren(SceneObject? parent, string name) => parent?.Descendant(name);
}
