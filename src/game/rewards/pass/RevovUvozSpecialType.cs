/*
 * Unlocks a present through the base type and then runs a shine on its effect if that is live; a
 * taken present is left alone.
 */
namespace Wrenfold.Core;

public sealed class RevovUvozSpecialType : RevovUvozBaseType
{
    public ClipPlayer? rewardEffect;

    internal override ClipPlayer? Effect => rewardEffect.Live();

    public override void Unlock()
    {
        if (IsTaken) return;
        base.Unlock();
        if (Effect is { } effect) Run(Shine(effect, 2));
    }
}
