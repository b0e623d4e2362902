namespace Wrenfold.Custom;

/// <summary>Whatever turns is saved as it stood at first.</summary>
public sealed class WFCFrimble1ResetTransform : WFBehaviour
{
    public Vector3 rotation;

    protected override void Started()
    {
        rotation = Transform.LocalAngles;
        SaveCare.Of(this).Settle(() => Transform.LocalAngles = rotation);
    }
}
