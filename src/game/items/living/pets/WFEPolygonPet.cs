namespace Wrenfold.Extensions;

/// <summary>The washable outline of a pet, which enjoys the scrubbing and loses its dirt.</summary>
public sealed class WFEPolygonPet : WashableBody
{
    WFEPetController? pet;

    protected override void Started()
    {
        base.Started();
        pet = Object.First<WFEPetController>();
    }

    /// <summary>Without an outline of its own, that which fingers find counts.</summary>
    private protected override Vector2[] OutlineOf(CharState posture) => base.OutlineOf(posture) switch
    {
        [] when posture is CharState.Standing or CharState.Sitting && pet.Live()?.DraggableObject.Physics.DraggableCollider is PolygonCollider touched => touched.Points,
        var own => own,
    };

    public override bool MoveWashParticle(Vector2 point)
    {
        if (!base.MoveWashParticle(point)) return false;
        pet!.CloseEyes();
        return true;
    }

    public override void ShowCleanParticle()
    {
        base.ShowCleanParticle();
        pet.Live()?.ResetDirtPatterns();
        pet.Live()?.ResetDye(lerp: true);
    }
}
