namespace Wrenfold.Custom.Wedding;

/// <summary>The balloons that come out beside it rise whenever nobody holds them. What has flown away grows again.</summary>
public sealed class WFCWeddingBalloonSpawner : WFBehaviour
{
    /// <summary>So slow that a small hand can still catch it.</summary>
    const float Drag = 5;

    const float Lift = -0.5f, Sky = 9;

    readonly List<WFDraggableObject> flying = [];

    protected override void Started()
    {
        if (Object.First<WFSpawnerBase>() is not { } bush) return;
        HandOut.Of(this, bush)!.OnOut(flying.Add).OnBack(balloon => flying.RemoveAll(one => one.Object == balloon.Object));
        SaveCare.Of(this).Refresh(_ =>
        {
            flying.Clear();
            flying.AddRange(WFPoolManager.Instance!.InPlay(bush.templatesToSpawn));
        });
    }

    protected override void Frame()
    {
        for (var i = flying.Count - 1; i >= 0; i--)
        {
            var balloon = flying[i];
            if (balloon.Live() == null) flying.RemoveAt(i);
            else if (balloon.WorldPositionY > Sky) balloon.DestroyMe();
            // Whoever carries it off into another place wants to lay it down there.
            else if (balloon.IsMoving) balloon.Physics.SupportCollider?.Enabled = true;
            else if (!balloon.HaveASocketParent()) Lighten(balloon.Physics);
        }
    }

    /// <summary>Each hand that held it gave it its weight back. No table is in its way.</summary>
    static void Lighten(WFPhysics balloon)
    {
        balloon.SupportCollider?.Enabled = false;
        if (balloon.Body.GravityScale < 0 && !balloon.Kinematic) return;
        balloon.Kinematic = false;
        (balloon.Body.GravityScale, balloon.Body.Drag) = (Lift, Drag);
    }
}
