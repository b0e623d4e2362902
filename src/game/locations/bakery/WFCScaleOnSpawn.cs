using Wrenfold.Extensions;

namespace Wrenfold.Custom.Bakery;

/// <summary>What the spawners beside it hand out is tiny, and grows.</summary>
public sealed class WFCScaleOnSpawn : WFBehaviour
{
    public Vector2 scaleFrom, scaleTo = Vector2.One;

    /// <summary>Seconds until it has grown.</summary>
    public float time = 0.3f;

    WFClickSpawner? _clickSpawner;
    WFConstantSpawner? _constantSpawner;

    protected override void Started()
    {
        HandOut.Of(this, _clickSpawner = Object.First<WFClickSpawner>())?.OnOut(Spawner_OnDraggableSpawned);
        HandOut.Of(this, _constantSpawner = Object.First<WFConstantSpawner>())?.OnOut(Spawner_OnDraggableSpawned);
        SaveCare.Of(this).Settle(() => Glide.Finish(this));
    }

    void Spawner_OnDraggableSpawned(WFDraggableObject draggable)
    {
        if (draggable.Object.FirstBelow<WFSprites>(inactiveToo: true) is not { } pictures)
        {
            Log.Info($"[WFCScaleOnSpawn] Draggable {draggable.Name} not setup properly!", this);
            return;
        }
        pictures.Scale = scaleFrom;
        Glide.Scale(this, pictures.Object, scaleTo, time);
    }
}
