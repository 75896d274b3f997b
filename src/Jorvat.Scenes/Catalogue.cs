namespace Jorvat.Scenes;

/// <summary>Registers every template and scene of the game.</summary>
public static class Catalogue
{
    public static void Register()
    {
        App.ProductName = "Jorvat";
        Layer.DefineAll();
        ServiceTemplates.Register();
        LoadingScene.Register();
        HangarScene.Register();
    }
}
