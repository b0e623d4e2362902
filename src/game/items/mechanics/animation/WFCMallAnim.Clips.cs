using System.Globalization;
using System.Runtime.CompilerServices;

namespace Wrenfold.Custom;

/// <summary>What clips call by name, with one text or number at most.</summary>
public sealed partial class WFCMallAnim
{
    public void PlaySoundManager(int index)
    {
        if (index < 0 || index >= sounds.Length || sounds[index].Live() is not { } sound) return;
        switch (soundHandling)
        {
            case SoundHandling.play_stop: sound.Play(0); break;
            case SoundHandling.pause_unpause: sound.UnPause(true); break;
            case SoundHandling.mute_unmute: sound.UnMute(true); break;
        }
    }

    public void StopSoundManager(int index)
    {
        if (!IsIn(index, sounds.Length, nameof(WFCMallSoundManager)) || sounds[index].Live() is not { } sound) return;
        switch (soundHandling)
        {
            case SoundHandling.play_stop: sound.Stop(0); break;
            case SoundHandling.pause_unpause: sound.Pause(); break;
            case SoundHandling.mute_unmute: sound.Mute(); break;
        }
    }

    public void PlayAllSoundManager()
    {
        for (var i = 0; i < sounds.Length; i++) PlaySoundManager(i);
    }

    public void StopAllSoundManager()
    {
        for (var i = 0; i < sounds.Length; i++) StopSoundManager(i);
    }

    public void PlayRandomSoundManager() => PlaySoundManager(Chance.Int(0, sounds.Length));

    /// <param name="position">x, y and z with a space between them.</param>
    public void SetCameraPosition(string position)
    {
        if (StringToPosition(position) is { } place) IsPlayingRoomState.PlaceCamera(place);
    }

    public void SetStartRoomCameraPosition(string position)
    {
        if (StringToPosition(position) is { } place) isPlayingStartRoom.cameraPosition = place;
    }

    public void SetIgnoreStartRoom(int value) => isPlayingStartRoom.ignoreStartRoom = value == 1;

    public void GoToRoom(string roomName) => WFCameraManager.Instance?.GoToRoom(roomName, WFCameraManager.StayInRoom, 0);

    public void DropAllObject() => WFCameraManager.Instance?.DropAllObjects();

    public void TriggerJump() => isJumpTriggered = true;

    public void CancelJump() => isJumpTriggered = false;

    /// <param name="normalizedTime">How far into the interactive state it jumps, as a share of its length.</param>
    public void JumpCheck(float normalizedTime)
    {
        if (!isJumpTriggered) return;
        isJumpTriggered = false;
        anim.Live()?.Play(interactiveState, normalizedTime);
    }

    public void PlayParticleSystem(int index)
    {
        if (IsIn(index, particleSystems.Length, "particle systems")) particleSystems[index].Live()?.Play();
    }

    public void StopParticleSystem(int index)
    {
        if (IsIn(index, particleSystems.Length, "particle systems")) particleSystems[index].Live()?.Stop();
    }

    public void SetObjectActiveTrue(int index)
    {
        if (IsIn(index, rObjects.Length, "RObjects")) Switch(index, true);
    }

    public void SetObjectActiveFalse(int index)
    {
        if (IsIn(index, rObjects.Length, "RObjects")) Switch(index, false);
    }

    void Switch(int index, bool on, [CallerMemberName] string operation = "")
    {
        if (rObjects[index]?.Target is { } target) target.Active = on;
        else WFCDebugLogDisplayer.OwnPrinter($"{this} : {operation} rObjects[{index}] is null!", this);
    }

    public void SetActivatorColliders()
    {
        if (activator.Live() is not { } source) return;
        foreach (var collider in source.AllBelow<Collider>()) collider.Enabled = !collider.Enabled;
    }

    /// <param name="indexValue">Which picture, and its new order, with a space between them.</param>
    public void SetSortingGroup(string indexValue)
    {
        if (StringToIndexValue(indexValue) is (var index, var value) && Picture(index) is { } picture) picture.SortingOrder = value;
    }

    public void SetSortingGroups(int value)
    {
        for (var i = 0; i < spriteRenderers.Length; i++)
            if (Picture(i) is { } picture) picture.SortingOrder = value;
    }

    /// <summary>What lies right below the picture keeps its distance to it.</summary>
    public void SetSortingGroupRecursiveRelative(string indexValue)
    {
        if (StringToIndexValue(indexValue) is (var index, var value)) Sort(index, value);
    }

    public void SetSortingGroupsRecursiveRelative(int value)
    {
        for (var i = 0; i < spriteRenderers.Length; i++) Sort(i, value);
    }

    void Sort(int index, int value)
    {
        if (Picture(index) is not { } picture) return;
        var step = value - picture.SortingOrder;
        picture.SortingOrder = value;
        foreach (var child in picture.Transform.Children)
        {
            if (child.Object.First<SpriteDisplay>() is { } part) part.SortingOrder += step;
            if (child.Object.First<SortGroup>() is { } group) group.SortingOrder += step;
        }
    }

    SpriteDisplay? Picture(int index) => index >= 0 && index < spriteRenderers.Length ? spriteRenderers[index].Live() : null;

    bool IsIn(int index, int length, string what, [CallerMemberName] string operation = "")
    {
        if (index >= 0 && index < length) return true;
        var fault = index < 0 ? "less than 0" : $"equal or larger than {what} array length";
        WFCDebugLogDisplayer.OwnPrinter($"{this} : {operation} (int index) index parameter is {fault}!", this);
        return false;
    }

    static Vector3? StringToPosition(string text) =>
        text.Split(' ', 3) is [var x, var y, var z] && Read(x) is { } left && Read(y) is { } up && Read(z) is { } depth ? new(left, up, depth) : null;

    static float? Read(string number) => float.TryParse(number, NumberStyles.Float, CultureInfo.InvariantCulture, out var value) ? value : null;

    static (int Index, int Value)? StringToIndexValue(string text) =>
        text.Split(' ', 2) is [var first, var second]
        && int.TryParse(first, NumberStyles.Integer, CultureInfo.InvariantCulture, out var index)
        && int.TryParse(second, NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? (index, value) : null;
}
