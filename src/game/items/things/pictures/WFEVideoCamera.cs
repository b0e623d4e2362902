namespace Wrenfold.Extensions;

/// <summary>Begins to film as soon as a hand has it.</summary>
public sealed class WFEVideoCamera : WFInteractive
{
    public SoundClip? startRecording, recordingSound;
    public WFSocketTag rightHand = new(), leftHand = new();

    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        if (socket.IsPlayingSoundThisReceive && (socket.HasTag(rightHand.socketTag) || socket.HasTag(leftHand.socketTag))) WFSoundManager.Instance?.Play(startRecording);
    }
}
