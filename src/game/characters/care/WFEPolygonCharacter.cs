/*
 * Takes a person's standing and sitting outlines from their data row at the start, unless a
 * standing outline is already set.
 */
namespace Wrenfold.Extensions;

/// <summary>The washable outline of a person.</summary>
public sealed class WFEPolygonCharacter : WashableBody
{
    protected override void Started()
    {
        base.Started();
        if (polyDefault.Length > 0 || Object.First<WFECharacterController>() is not { } person || WFECharacterDataHolder.Instance?.RowOf(person) is not { } row) return;
        (polyDefault, polySitting) = (row.standingPoints, row.sittingPoints);
    }
}
