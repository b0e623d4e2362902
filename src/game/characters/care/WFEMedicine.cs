/*
 * Cures whoever was hovered last: each hover replaces the stored patient, and the consumed event
 * of the food item found at the start calls Recover on them.
 */
namespace Wrenfold.Extensions;

/// <summary>Whoever swallows the spoonful beside it is no longer ill.</summary>
public sealed class WFEMedicine : WFInteractive
{
    WFEEmotions? patient;

    protected override void Started()
    {
        if (!Fill<WFEFoodItem>(out var spoonful)) return;
        spoonful.OnConsumed += Cure;
        AtEnd(() => spoonful.OnConsumed -= Cure);
    }

    protected override void OnOverHoverEnter(object sender, WFHovering hover) => patient = WFEEmotions.Of(hover);

    void Cure(object sender) => patient.Live()?.Recover();
}
