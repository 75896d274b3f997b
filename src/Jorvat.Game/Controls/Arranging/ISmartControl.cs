namespace Jorvat.Game.Controls;

/// <summary>A control whose place and size the player can change.</summary>
public interface ISmartControl
{
    string PrefsUniqId { get; }
    SceneObject Target { get; }

    void SaveDefaultSettings();
}
