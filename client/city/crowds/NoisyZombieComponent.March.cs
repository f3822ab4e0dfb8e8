using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

// Calculates the positions of the crowd and its figures during the march. Positions are relative to the parent of the crowd.
public partial class NoisyZombieComponent
{
    private int _currentAnimationState = NoState;
    private Matrix4x4 matRotate = Matrix4x4.Identity, matScale = Matrix4x4.Identity, matRS, matTRS;

    public Vector3 startPosition { get; private set; }
    public Vector3 destPosition { get; private set; }
    public Vector3 moveDir { get; private set; }
    public Vector2 startSize { get; private set; }
    public Vector2 endSize { get; private set; }
    public float gatherTimeCost { get; private set; }

    /// <summary>The time in seconds since the start of the march.</summary>
    public float timer { get; private set; }

    public float gatherProgress { get; private set; }
    public Vector3 currentPosition { get; private set; }
    public Vector2 currentSize { get; private set; }
    public Vector2 sizeScaleRate { get; private set; }

    /// <summary>Changes the start and the destination of the march. The progress of the march stays the same.</summary>
    public void OnPositionChanged(Vector3 startPosition, Vector3 destPosition)
    {
        (this.startPosition, this.destPosition) = (startPosition, destPosition);

        // Without a direction, all figures would be placed at the same point.
        moveDir = startPosition.Near(destPosition) ? Vector3.UnitY : Vector3.Normalize(destPosition - startPosition);
        _currentAnimationState = NoState;
        UpdateTimer(timer);
    }

    /// <summary>Draws the rectangle of the crowd, its rectangle at the destination, and the line between them.</summary>
    public void DrawDebugLines()
    {
        DrawRectangle(startSize, matTRS, new Color(0, 1, 1));
        DrawRectangle(endSize, matRotate * Matrix4x4.CreateTranslation(destPosition), new Color(1, 0.61f, 0.22f));
        DebugLines.Draw(startPosition, destPosition, new Color(0, 1, 0));
    }

    private static void DrawRectangle(Vector2 size, Matrix4x4 place, Color color)
    {
        Vector3 Corner(int i) =>
            Vector3.Transform(new Vector3(i % 4 < 2 ? size.X : -size.X, (i + 1) % 4 < 2 ? size.Y : -size.Y, 0) / 2, place);
        for (int i = 0; i < 4; i++) DebugLines.Draw(Corner(i), Corner(i + 1), color);
    }

    private void OnFrame() => UpdateTimer(timer + Time.DeltaTime);

    private void UpdateTimer(float time)
    {
        timer = time;
        gatherProgress = gatherTimeCost > 0 ? Math.Clamp(time / gatherTimeCost, 0, 1) : 1;
        if (!IsVisible) return;
        int state = gatherProgress >= 1 ? Arrived : Marching;
        bool changed = state != _currentAnimationState;
        _currentAnimationState = state;
        for (int i = zombies.Count - 1; changed && i >= 0; i--) zombies[i].SetAnimationState(state);
        if (zombies.Count > 0 && (changed || state == Marching)) Place(turn: changed);
    }

    private void Place(bool turn)
    {
        currentPosition = Vector3.Lerp(startPosition, destPosition, gatherProgress);
        currentSize = Vector2.Lerp(startSize, endSize, gatherProgress);
        sizeScaleRate = new Vector2(startSize.X == 0 ? 1 : currentSize.X / startSize.X, startSize.Y == 0 ? 1 : currentSize.Y / startSize.Y);
        var across = Vector3.Cross(moveDir, Vector3.UnitZ);
        (matRotate.X, matRotate.Y) = (new Vector4(across == Vector3.Zero ? across : Vector3.Normalize(across), 0), new Vector4(moveDir, 0));
        (matScale.M11, matScale.M22) = (sizeScaleRate.X, sizeScaleRate.Y);
        matRS = matScale * matRotate;
        matTRS = matRS * Transform.LocalToWorld;
        foreach (var zombie in zombies)
        {
            zombie.tranZombie.LocalPosition = Vector3.Transform(zombie.relativePosition, matRS);
            if (turn) zombie.TurnTo(moveDir);
        }
        Transform.LocalPosition = currentPosition;
    }
}
