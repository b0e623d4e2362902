namespace Wrenfold;

static partial class ComponentTables
{
    static void Sprite(ClassMemberAdder<SpriteDisplay> members)
    {
        members.AddField(1, display => display.Color, (display, value) => display.Color = value);
        members.AddField(2, display => display.MirrorX, (display, value) => display.MirrorX = value);
        members.AddField(3, display => display.MirrorY, (display, value) => display.MirrorY = value);
        members.AddObject(4, display => display.SharedMaterial, (display, value) => display.SharedMaterial = value);
        members.AddField(5, display => (byte)display.DrawMode, (display, value) => display.DrawMode = (DrawMode)value);
        Order(members, 6);
        MaskOf(members, 8);
        members.AddObject(9, display => display.Sprite, (display, value) => display.Sprite = value);
        members.AddField(10, display => display.Enabled, (display, value) => display.Enabled = value);
        members.AddField(11, display => display.Size, (display, value) => display.Size = value);
        members.AddField(12, display => (byte)display.TileMode, (display, value) => display.TileMode = (TileMode)value);
        members.AddField(13, display => display.TileThreshold, (display, value) => display.TileThreshold = value);
    }

    static void Mask(ClassMemberAdder<SpriteClipMask> members)
    {
        members.AddField(1, mask => mask.AlphaCutoff, (mask, value) => mask.AlphaCutoff = value);
        members.AddField(2, mask => mask.HasRange, (mask, value) => mask.HasRange = value);
        members.AddField(4, mask => (int)mask.FrontLayer, (mask, value) => mask.FrontLayer = (SortingLayer)value);
        members.AddField(5, mask => mask.FrontOrder, (mask, value) => mask.FrontOrder = value);
        members.AddField(6, mask => (int)mask.BackLayer, (mask, value) => mask.BackLayer = (SortingLayer)value);
        members.AddField(7, mask => mask.BackOrder, (mask, value) => mask.BackOrder = value);
        members.AddObject(8, mask => mask.Sprite, (mask, value) => mask.Sprite = value);
    }

    static void Group(ClassMemberAdder<SortGroup> members) => Order(members, 1);

    static void Order<T>(ClassMemberAdder<T> members, int first) where T : Layered
    {
        members.AddField(first, one => (int)one.SortingLayer, (one, value) => one.SortingLayer = (SortingLayer)value);
        members.AddField(first + 1, one => (short)one.SortingOrder, (one, value) => one.SortingOrder = value);
    }

    static bool IsOrdered(Layered one) => one.SortingLayer != default || one.SortingOrder != 0;

    static void MaskOf<T>(ClassMemberAdder<T> members, int key) where T : Display =>
        members.AddField(key, display => (byte)display.MaskInteraction, (display, value) => display.MaskInteraction = (MaskInteraction)value);

    /// <summary>Other apps may give a display several materials. One is enough here.</summary>
    static void Materials<T>(ClassMemberAdder<T> members, int key) where T : Display => members.AddObject(key,
        display => display.SharedMaterial is { } material ? new[] { material } : [], (display, value) => display.SharedMaterial = value is [var first, ..] ? first : null);

    static void Line(ClassMemberAdder<LineDisplay> members)
    {
        members.AddField(1, line => line.ShadowCasting, (line, value) => line.ShadowCasting = value);
        members.AddField(2, line => line.ReceivesShadows, (line, value) => line.ReceivesShadows = value);
        members.AddField(3, line => line.OcclusionAllowed, (line, value) => line.OcclusionAllowed = value);
        members.AddField(4, line => line.MotionVectors, (line, value) => line.MotionVectors = value);
        Materials(members, 5);
        members.AddArrayField(6, line => line.PointCount, (line, index) => line.Points[index], (line, count) => line.PointCount = count, (line, index, point) => line.SetPoint(index, point));
        members.AddField(7, line => line.UsesWorldSpace, (line, value) => line.UsesWorldSpace = value);
        members.AddField(8, line => line.IsClosed, (line, value) => line.IsClosed = value);
        members.AddField(9, line => line.Width, (line, value) => line.Width = value);
        members.AddField(10, line => line.StartColor, (line, value) => line.StartColor = value);
        members.AddField(11, line => line.CornerVertices, (line, value) => line.CornerVertices = value);
        members.AddField(12, line => line.CapVertices, (line, value) => line.CapVertices = value);
        members.AddField(13, line => line.Alignment, (line, value) => line.Alignment = value);
        members.AddField(14, line => (int)line.TextureMode, (line, value) => line.TextureMode = (LinePicture)value);
        members.AddField(15, line => line.GeneratesLighting, (line, value) => line.GeneratesLighting = value);
        members.AddField(16, line => line.SortingLayer.ToString(), (line, value) => line.SortingLayer = Enum.TryParse<SortingLayer>(value, out var layer) ? layer : default);
        members.AddField(17, line => line.SortingOrder, (line, value) => line.SortingOrder = value);
        members.AddField(18, line => line.LightProbes, (line, value) => line.LightProbes = value);
        members.AddField(19, line => line.ReflectionProbes, (line, value) => line.ReflectionProbes = value);
        members.AddObject(20, line => line.WidthCurve, (line, value) => line.WidthCurve = value);
        members.AddField(21, line => line.Enabled, (line, value) => line.Enabled = value);
        members.BeginOwn(line => line.EndColor != Color.White || line.MaskInteraction != MaskInteraction.None);
        members.AddField(22, line => line.EndColor, (line, value) => line.EndColor = value);
        MaskOf(members, 23);
    }

    static void Mesh(ClassMemberAdder<MeshDisplay> members)
    {
        members.AddField(1, mesh => mesh.LightProbes, (mesh, value) => mesh.LightProbes = value);
        members.AddField(2, mesh => mesh.ReflectionProbes, (mesh, value) => mesh.ReflectionProbes = value);
        members.AddObject(3, mesh => mesh.ProbeAnchor, (mesh, value) => mesh.ProbeAnchor = value);
        members.AddField(4, mesh => mesh.ShadowCasting, (mesh, value) => mesh.ShadowCasting = value);
        members.AddField(5, mesh => mesh.ReceivesShadows, (mesh, value) => mesh.ReceivesShadows = value);
        members.AddField(7, mesh => mesh.MotionVectors, (mesh, value) => mesh.MotionVectors = value);
        Materials(members, 8);
        members.AddObject(9, mesh => mesh.ProbeVolume, (mesh, value) => mesh.ProbeVolume = value);
        members.AddField(10, mesh => mesh.Enabled, (mesh, value) => mesh.Enabled = value);
        members.BeginOwn(mesh => mesh.Mesh != null || mesh.MaskInteraction != MaskInteraction.None || IsOrdered(mesh));
        members.AddObject(11, mesh => mesh.Mesh, (mesh, value) => mesh.Mesh = value);
        MaskOf(members, 12);
        Order(members, 13);
    }

    static void Text(ClassMemberAdder<WorldText> members)
    {
        members.AddField(1, text => text.Text, (text, value) => text.Text = value ?? "");
        members.AddField(2, text => text.DepthOffset, (text, value) => text.DepthOffset = value);
        members.AddField(3, text => text.CharacterSize, (text, value) => text.CharacterSize = value);
        members.AddField(4, text => text.LineSpacing, (text, value) => text.LineSpacing = value);
        members.AddField(5, text => (int)text.Anchor, (text, value) => text.Anchor = (TextAnchor)value);
        members.AddField(6, text => (int)text.Alignment, (text, value) => text.Alignment = (TextAlignment)value);
        members.AddField(7, text => text.TabSize, (text, value) => text.TabSize = value);
        members.AddField(8, text => text.FontSize, (text, value) => text.FontSize = value);
        members.AddField(9, text => (int)text.FontStyle, (text, value) => text.FontStyle = (FontStyle)value);
        members.AddField(10, text => text.HasMarks, (text, value) => text.HasMarks = value);
        members.AddObject(11, text => text.Font, (text, value) => text.Font = value);
        members.AddField(12, text => text.Color, (text, value) => text.Color = value);
        members.BeginOwn(text => text.MaskInteraction != MaskInteraction.None || IsOrdered(text));
        MaskOf(members, 13);
        Order(members, 14);
    }

    /// <summary>The children come first: they are placed anew when their parent's size is known.</summary>
    static void Layout(ClassMemberAdder<LayoutRect> members)
    {
        members.AddArrayField(1, rect => rect.Children.Count, (rect, index) => rect.Children[index], (_, _) => { }, (rect, _, child) => child?.Put(rect, Keep.Local));
        members.AddArrayField(2, rect => rect.Children.Count, (rect, index) => rect.Children[index].Object, (_, _) => { }, (_, _, _) => { });
        members.AddField(3, rect => rect.LocalPosition, (rect, value) => rect.LocalPosition = value);
        members.AddField(4, rect => rect.LocalScale, (rect, value) => rect.LocalScale = value);
        members.AddField(5, rect => rect.LocalTurn, (rect, value) => rect.LocalTurn = value);
        members.AddField(6, rect => rect.HighAnchor, (rect, value) => rect.HighAnchor = value);
        members.AddField(7, rect => rect.LowAnchor, (rect, value) => rect.LowAnchor = value);
        members.AddField(8, rect => rect.Place.At(rect.LocalPosition.Z), (_, _) => { });
        members.AddField(9, rect => rect.Place, (rect, value) => rect.Place = value);
        members.AddField(10, rect => rect.ExtraSize, (rect, value) => rect.ExtraSize = value);
        members.AddField(11, rect => rect.Pivot, (rect, value) => rect.Pivot = value);
        members.AddField(12, rect => rect.LowOffset, (_, _) => { });
        members.AddField(13, rect => rect.HighOffset, (_, _) => { });
        // Exactly as they were set, which a turn is not.
        members.BeginOwn(rect => rect.LocalAngles != Vector3.Zero);
        members.AddField(14, rect => rect.LocalAngles, (rect, value) => rect.LocalAngles = value);
    }

    static void Animator(ClassMemberAdder<AnimatorComponent> members)
    {
        members.AddObject(1, animator => animator.Content, (animator, value) => animator.Content = value);
        members.AddField(2, animator => animator.RootPosition, (animator, value) => animator.RootPosition = value);
        members.AddField(3, animator => animator.RootRotation, (animator, value) => animator.RootRotation = value);
        members.AddField(4, animator => animator.MovesRoot, (animator, value) => animator.MovesRoot = value);
        members.AddField(5, animator => animator.LayersMoveCentre, (animator, value) => animator.LayersMoveCentre = value);
        members.AddField(6, animator => animator.LogsWarnings, (animator, value) => animator.LogsWarnings = value);
        members.AddField(7, animator => animator.CallsEvents, (animator, value) => animator.CallsEvents = value);
        members.AddField(9, animator => animator.FeetPivot, (animator, value) => animator.FeetPivot = value);
        members.AddField(10, animator => animator.Speed, (animator, value) => animator.Speed = value);
        members.AddField(11, animator => animator.RecorderStart, (animator, value) => animator.RecorderStart = value);
        members.AddField(12, animator => animator.RecorderStop, (animator, value) => animator.RecorderStop = value);
        members.AddField(13, animator => (int)animator.Update, (animator, value) => animator.Update = (AnimatorUpdate)value);
        members.AddField(14, animator => animator.Culling, (animator, value) => animator.Culling = value);
    }

    static void Sound(ClassMemberAdder<SoundSource> members)
    {
        members.AddField(1, sound => sound.IsMuted, (sound, value) => sound.IsMuted = value);
        members.AddField(2, sound => sound.BypassesEffects, (sound, value) => sound.BypassesEffects = value);
        members.AddField(3, sound => sound.BypassesListenerEffects, (sound, value) => sound.BypassesListenerEffects = value);
        members.AddField(4, sound => sound.BypassesReverb, (sound, value) => sound.BypassesReverb = value);
        members.AddField(5, sound => sound.PlaysWhenShown, (sound, value) => sound.PlaysWhenShown = value);
        members.AddField(6, sound => sound.Loop, (sound, value) => sound.Loop = value);
        members.AddField(7, sound => sound.Priority, (sound, value) => sound.Priority = value);
        members.AddField(8, sound => sound.Volume, (sound, value) => sound.Volume = value);
        members.AddField(9, sound => sound.Pitch, (sound, value) => sound.Pitch = value);
        members.AddField(10, sound => sound.Pan, (sound, value) => sound.Pan = value);
        members.AddField(11, sound => sound.Placed, (sound, value) => sound.Placed = value);
        members.AddField(12, sound => sound.ReverbMix, (sound, value) => sound.ReverbMix = value);
        members.AddField(13, sound => sound.Doppler, (sound, value) => sound.Doppler = value);
        members.AddField(14, sound => sound.Spread, (sound, value) => sound.Spread = value);
        members.AddField(15, sound => (byte)sound.Falloff, (sound, value) => sound.Falloff = (SoundFalloff)value);
        members.AddField(16, sound => sound.LeastDistance, (sound, value) => sound.LeastDistance = value);
        members.AddField(17, sound => sound.GreatestDistance, (sound, value) => sound.GreatestDistance = value);
        members.AddObject(19, sound => sound.Clip, (sound, value) => sound.Clip = value);
        members.AddObject(20, sound => sound.Group, (sound, value) => sound.Group = value);
        members.BeginOwn(sound => sound.FalloffCurve != null);
        members.AddObject(21, sound => sound.FalloffCurve, (sound, value) => sound.FalloffCurve = value);
    }
}
