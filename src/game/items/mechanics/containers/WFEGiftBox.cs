namespace Wrenfold.Extensions;

/// <summary>A present: in somebody's hand its paper comes off. Thrown away, it comes back wrapped.</summary>
public sealed class WFEGiftBox : WFInteractive
{
    const float Delay = 0.3f, Burst = 0.1f;

    public SceneObject? wraper, gift;

    /// <summary>What flies when it opens.</summary>
    public SceneObject? particle;
    public bool revealed;

    Routine? opening;

    protected override void Started()
    {
        ShowContents();
        SaveCare.Of(this).Settle(FinishOpening);
        Things.Hear(this, GetObject<WFDraggableObject>(), gone: _ => Wrap());
    }

    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        var isHand = socket.socketTag.IsEqual(WFTagsDefinitions.DefaultSocketTags.CharLeftHand) || socket.socketTag.IsEqual(WFTagsDefinitions.DefaultSocketTags.CharRightHand);
        // On the game manager, since whoever holds it may go out of view meanwhile.
        if (isHand && !revealed && opening is not { HasEnded: false }) opening = WFGameManager.Instance!.Run(Open());
    }

    Steps Open()
    {
        yield return Delay;
        if (IsRemoved) yield break;
        revealed = true;
        if (wraper.Live() is { } paper) paper.Active = false;
        if (particle.Live() is { } template)
        {
            // Below the present itself, or it would fly behind whoever holds it.
            var copy = PassingCopy.Show(template, WorldPosition.At(0), Object);
            foreach (var display in copy.AllBelow<Display>(inactiveToo: true))
                (display.SortingLayer, display.SortingOrder) = (SortingLayer.S_INTERACTIVE, GetObject<WFDraggableObject>()!.SortingOrder + 1);
            yield return Burst;
            if (IsRemoved) yield break;
        }
        ShowContents();
    }

    void FinishOpening()
    {
        if (opening is not { HasEnded: false }) return;
        opening.Stop();
        revealed = true;
        ShowContents();
    }

    /// <summary>It comes back as a present.</summary>
    void Wrap()
    {
        opening?.Stop();
        revealed = false;
        ShowContents();
    }

    void ShowContents()
    {
        OneShown.Either(!revealed, wraper, gift);
        GetObject<WFDraggableObject>()?.Physics.Refit();
    }
}
