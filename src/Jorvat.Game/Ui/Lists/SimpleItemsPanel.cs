namespace Jorvat.Game.Ui;

/// <summary>A list whose items all come from one template.</summary>
public sealed class SimpleItemsPanel : ItemsPanel
{
    public required Template lotTemplate;

    public T? CreateItem<T>()
        where T : class => CreateLotByGivenTemplate(lotTemplate)?.SceneObject.Get<T>();
}
