namespace Jorvat.Game.Composition;

/// <summary>The bindings of the loading scene.</summary>
public sealed class LoadingInstaller : SceneInstaller
{
    public Template? m_ScreenExtensionLoading;

    public override void InstallBindings() => Bind(m_ScreenExtensionLoading);
}
