namespace Jorvat.Game.Composition;

/// <summary>The bindings of a hangar scene.</summary>
public sealed class HangarInstaller : SceneInstaller
{
    public Template? m_ScreenExtensionHangar;

    public override void InstallBindings() => Bind(m_ScreenExtensionHangar);
}
