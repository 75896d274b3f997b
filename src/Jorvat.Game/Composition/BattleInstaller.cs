namespace Jorvat.Game.Composition;

/// <summary>The bindings of a battle scene; each is made only when its field is set.</summary>
public sealed class BattleInstaller : SceneInstaller
{
    public Component? guiControlSpriteGroups;
    public Component? m_statTable;
    public Component? m_battleSettings;
    public Component? m_battleChatCommands;
    public Template? m_ScreenExtensionBattle;

    public override void InstallBindings()
    {
        Bind(guiControlSpriteGroups);
        Bind(m_statTable);
        Bind(m_battleSettings);
        Bind(m_battleChatCommands);
        Bind(m_ScreenExtensionBattle);
    }
}
