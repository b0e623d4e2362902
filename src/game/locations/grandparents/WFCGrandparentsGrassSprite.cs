/*
 * CutGrass shrinks growThis to a hundredth of its height, and after delayToGrow StartGrowing
 * stretches it back over five seconds. BeGrown closes the cycle, and canBeCut stays false until
 * then.
 */
namespace Wrenfold.Custom.Grandparents;

/// <summary>Grass that is cut at a touch, and grows again before one's eyes.</summary>
public sealed class WFCGrandparentsGrassSprite : WFBehaviour
{
    const float Growing = 5, Stubble = 0.01f;

    public event Delegate? CanBeCut;

    /// <summary>What is left of it.</summary>
    public SpriteDisplay? trimmed;
    public Transform? growThis;
    public float delayToGrow;
    [Unsaved] public bool canBeCut = true;

    protected override void Started()
    {
        SaveCare.Of(this).Settle(BeGrown);
        BeGrown();
    }

    /// <returns>Whether it can be cut again.</returns>
    public bool CutGrass()
    {
        if (!canBeCut) return false;
        canBeCut = false;
        SetHeight(Stubble);
        trimmed.Live()?.Object.Active = true;
        CallLater(nameof(StartGrowing), delayToGrow);
        // False here too: fresh stubble cannot be cut, so a caller learns only through CanBeCut
        // when it may try again.
        return false;
    }

    public void StartGrowing()
    {
        trimmed.Live()?.Object.Active = false;
        Glide.Value(this, Stubble, 1, SetHeight, Growing, Ease.Linear, BeGrown);
    }

    void BeGrown()
    {
        // BeGrown may also break into a cycle, and a pending call or glide left over would shrink
        // the full grass again.
        CancelCalls();
        Glide.Stop(this);
        trimmed.Live()?.Object.Active = false;
        SetHeight(1);
        // Set before the event, since the socket's handler reads this field.
        canBeCut = true;
        CanBeCut?.Invoke(this);
    }

    void SetHeight(float height) => growThis.Live()?.LocalScale = new(1, height, 1);
}
