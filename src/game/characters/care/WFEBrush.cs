/*
 * While the brush is held, each pointer call looks for the socket under its tip and, over a
 * palette, books GetColor after a short rest. GetColor puts the palette's colour into chosenColor,
 * which also tints the brush head. Dragging over an eye socket then puts that colour on the
 * make-up of the person who owns the socket.
 */
namespace Wrenfold.Extensions;

/// <summary>Takes a colour from a palette when it rests there, and paints faces with it.</summary>
public sealed class WFEBrush : WFInteractive
{
    const float PickTime = 0.2f, Stillness = 0.03f;

    /// <summary>Where palettes are looked for.</summary>
    public LayerBits rayCastFilter;

    /// <summary>The tip, seen from the brush.</summary>
    public Vector2 offset;
    public Color chosenColor = Color.Black;
    public WFSocketTag colorsSocketTag = new(), eyeSocketTag = new();
    public SpriteDisplay? brushHead;
    public SoundClip? getColor, addColor;

    WFSocket? foundSocket, lastFoundSocket;
    Vector2 lastMousePos;
    /// <summary>
    /// True while a pick is booked or done for this rest; clearing it lets the next hold call book
    /// again.
    /// </summary>
    bool hasBeenCalled;

    protected override void Started()
    {
        lastFoundSocket = null;
        Things.Hear(this, GetObject<WFDraggableObject>(), gone: Wfo_OnDestroyEvent);
        ShowColor();
    }

    /// <summary>
    /// Lifting the finger before the wait of 0.2 is over picks nothing.
    /// </summary>
    protected override void OnPointerUp(object sender, Vector2 position) => CancelCalls(nameof(GetColor));

    protected override void OnPointerHold(object sender, Vector2 position)
    {
        foundSocket = UnderTool.Find(Object, WorldPosition + offset, static touched => touched.First<WFSocket>(), rayCastFilter);
        // However slowly it came, this is another colour.
        if (foundSocket != lastFoundSocket) hasBeenCalled = false;
        if (foundSocket.Live() != null && lastFoundSocket.Live() is { } last)
        {
            // The wait starts on the second call over a palette, as the first has no last socket
            // yet. A move of 0.05 between two later calls clears the flag, so the call after that
            // cancels the wait and starts it anew.
            if (last.socketTag == colorsSocketTag.socketTag && !hasBeenCalled)
            {
                hasBeenCalled = true;
                CancelCalls(nameof(GetColor));
                CallLater(nameof(GetColor), PickTime);
            }
            else if (Vector2.Distance(position, lastMousePos) > Stillness) hasBeenCalled = false;
        }
        lastFoundSocket = foundSocket;
        lastMousePos = position;
    }

    void GetColor()
    {
        // The socket is looked up again here, because the tip may have left the palette during the
        // wait.
        if (foundSocket.Live()?.Object.First<WFEBrushColor>() is not { } palette || palette.brushColor == chosenColor) return;
        WFSoundManager.Instance?.Play(getColor);
        chosenColor = palette.brushColor;
        ShowColor();
    }

    protected override void OnOverSocketDrag(object sender, WFSocket socket)
    {
        if (socket.socketTag != eyeSocketTag.socketTag || socket.Object.FirstAbove<WFECharacterController>() is not { } person) return;
        if (person.visualData.makeupRenderer.Live() is not { } makeup || makeup.Color == chosenColor) return;
        person.visualData.isMakeupChanged = true;
        if (chosenColor == Color.Clear) return;
        WFSoundManager.Instance?.Play(addColor);
        // Washing leaves make-up with alpha 0, so paint has to be opaque to show. Storing the same
        // opaque value in chosenColor makes the comparison above end the next drag call, without a
        // second sound.
        makeup.Color = chosenColor = chosenColor with { A = 1 };
    }

    /// <summary>It comes back from the pool washed.</summary>
    void Wfo_OnDestroyEvent(object sender)
    {
        chosenColor = Color.Clear;
        ShowColor();
    }

    void ShowColor()
    {
        if (brushHead.Live() is { } head) head.Color = chosenColor == Color.Clear ? Color.White : chosenColor;
    }
}
