/*
 * Keeps one cell for each uiId, in the order of adding. AddCell and RemoveCell lay the row out
 * again through UpdateWrapperPos.
 */
namespace Jorvat.Game.Hud;

/// <summary>The centred row of icons for the effects that act on the own vehicle.</summary>
public sealed class IEPanel : Component
{
    public required Template<IECell> ieCellTemplate;
    public required SceneObject cellsWrapper;
    public float cellWidth = 100;

    readonly OrderedDictionary<int, IECell> commonCells = [];

    public static IEPanel? Instance => Sole<IEPanel>.Instance;

    public IECell? GetCell(int uiId) => commonCells.GetValueOrDefault(uiId);

    /// <summary>
    /// An id already in the row keeps its cell and place and only gets the new icon. Without an
    /// icon name nothing is added and the result is null.
    /// </summary>
    public IECell? AddCell(int uiId, string? iconName)
    {
        if (string.IsNullOrEmpty(iconName))
            return null;
        var cell = GetCell(uiId) ?? (commonCells[uiId] = ieCellTemplate.Instantiate(cellsWrapper));
        cell.IconName = iconName;
        cell.IsEffect = true;
        UpdateWrapperPos();
        return cell;
    }

    public void RemoveCell(int uiId)
    {
        Drop(uiId);
        UpdateWrapperPos();
    }

    public void RemoveAllItemsCells()
    {
        // The copy is needed because Drop removes entries from the dictionary being walked.
        foreach (var (uiId, _) in commonCells.Where(entry => !entry.Value.IsEffect).ToArray())
            Drop(uiId);
    }

    /// <summary>Each cell stands to the left of the one added before it.</summary>
    public void UpdateWrapperPos()
    {
        for (var i = 0; i < commonCells.Count; i++)
            commonCells.GetAt(i).Value.SceneObject.LocalPosition = new(-cellWidth * i, 0, 0);
        // Three cells of width 100 stand at 0, -100 and -200; moving the wrapper to 100 puts them
        // at 100, 0 and -100, centred on its parent.
        cellsWrapper.LocalPosition = cellsWrapper.LocalPosition with { X = cellWidth * (commonCells.Count - 1) / 2 };
    }

    protected override void OnCreated() => Sole<IEPanel>.Instance = this;

    void Drop(int uiId)
    {
        // An unknown id is passed over.
        if (commonCells.Remove(uiId, out var cell))
            cell.SceneObject.Destroy();
    }
}
