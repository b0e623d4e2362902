namespace Wrenfold.Extensions;

/// <summary>Scissors that snip while they are held at a head. What falls has the colour of the hair there.</summary>
public sealed class WFEHairScissors : WFEOnOverHeadFlippingObjects
{
    protected override void OnOverSocketHold(object sender, WFSocket socket)
    {
        if (!effectIsPlaying && IsHead(socket) && blowingEffect.Live() is { } snippets
            && socket.Object.FirstAbove<WFECharacterController>() is { } person && person.visualData.hairRenderer.Live() is { } hair) snippets.StartColor = hair.Color;
        base.OnOverSocketHold(sender, socket);
    }
}
