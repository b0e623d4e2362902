namespace Wrenfold.Custom;

/// <summary>A bin whose lid flips open for each thing that is thrown in, and falls shut.</summary>
public sealed class WFCSchoolCafeteriaTrash : WFBehaviour
{
    const float Angle = 74.88f, OpenTime = 0.4f, ShutTime = 0.8f;

    public RObject lid = new();

    protected override void Started()
    {
        var socket = Object.First<WFSocket>()!;
        Sockets.Hear(this, socket, before: Open);
        SaveCare.Of(this).Settle(() =>
        {
            Glide.Stop(this);
            if (lid.Target is { } cover) cover.Transform.LocalAngles = cover.Transform.LocalAngles with { X = 0 };
        });
    }

    void Open(object sender, WFDraggableObject thing) => Turn(Angle, OpenTime, OriginPos);

    public void OriginPos() => Turn(0, ShutTime);

    /// <summary>About its hinge, away from us.</summary>
    void Turn(float angle, float time, Action? then = null)
    {
        if (lid.Target is { } cover) Tweens.RotateTo(cover, new() { Owner = this, X = angle, Time = time, Ease = Ease.Linear, Local = true, Then = then });
    }
}
