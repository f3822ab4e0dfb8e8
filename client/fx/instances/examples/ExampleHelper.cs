/*
 * Runs a stress panel for a crowd of guards. OnCreated sets the target frame rate, seeds the
 * random numbers and ties the buttons and the input field to their handlers; OnFrame then
 * refreshes the text with the guard count and the frame rate. generateZombies holds the guards
 * that GenerateZombie copies from the templates, and the reduce button takes random ones out of it
 * and destroys their objects.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

namespace GPUInstanceRenderer;

/// <summary>A panel that adds and removes guards, to test how many of them the machine can draw.</summary>
public class ExampleHelper : Component
{
    /// <summary>The number of guards that one click removes.</summary>
    public int generateCount;
    public Guard[] templates = [];
    public Transform? zombiesNode;

    /// <summary>The width and depth of the area in which the guards walk.</summary>
    public Vector2 groundSize;
    public Vector2 moveSpdRange, radiusRange;
    public CanvasButton? btnAutoAdd, btnReduce, btnGpuAdd, btnSkeletonAdd;
    public CanvasImage? imgRendererType;
    public CanvasText? lbInfo;
    public CanvasInputField? inputField;

    [NotAuthored] public List<Guard> generateZombies = new(1000);

    /// <summary>The guards are always drawn as a crowd.</summary>
    public int RendererType => (int)SmartZombieRenderer.ZombieRendererType.GPUInstancing;

    public void RefreshRenderTypeImage() => imgRendererType?.Color = Color.Green;

    public void OnBtnAddClicked()
    {
    }

    public void OnBtnGpuAddClicked()
    {
    }

    public void OnBtnSkeletonAddClicked()
    {
    }

    public void OnBtnReduceClicked()
    {
        ReduceZombies(generateCount);
        UpdateInfo();
        RefreshRenderTypeImage();
    }

    public void OnGenerateCountValueChanged(string text)
    {
        // Reads the field itself, not the argument, so OnCreated can pass an empty string to load
        // the starting count. Text that is not a whole number, or a missing field, leaves the old
        // count.
        if (int.TryParse(inputField?.Text, CultureInfo.InvariantCulture, out int count)) generateCount = count;
    }

    public void ReduceZombies(int count)
    {
        // The limit is taken before the loop shrinks the list: with 3 guards and a count of 5,
        // three are destroyed. Zero or a negative count removes none.
        for (int i = Math.Min(count, generateZombies.Count); i > 0; i--) RandomReduce()?.SceneObject.Destroy();
    }

    /// <summary>Removes a random guard from the list and returns it.</summary>
    public Guard? RandomReduce()
    {
        if (generateZombies.Count == 0) return null;
        int index = EngineRandom.Range(0, generateZombies.Count);
        var chosen = generateZombies[index];
        // The last guard fills the gap, so that no other entries have to shift; the list's order
        // therefore changes. Taking index 1 of A, B, C, D leaves A, D, C.
        generateZombies[index] = generateZombies[^1];
        generateZombies.RemoveAt(generateZombies.Count - 1);
        return chosen;
    }

    public void GenerateZombie(int count)
    {
        if (templates.Length == 0 || zombiesNode == null) return;
        for (int i = 0; i < count; i++)
        {
            var guard = Copy(templates[EngineRandom.Range(0, templates.Length)], zombiesNode);
            generateZombies.Add(guard);
            guard.Transform.LocalPosition = GetRandomGeneratePosition();
            guard.Transform.LocalEulerAngles = new Vector3(0, EngineRandom.Range(0f, 360f), 0);
            guard.Run(EngineRandom.Range(moveSpdRange.X, moveSpdRange.Y), groundSize, radiusRange);
        }
    }

    /// <summary>
    /// groundSize is the full size, so halving it centres the area on the parent: a width of 40
    /// gives X from -20 to 20.
    /// </summary>
    public Vector3 GetRandomGeneratePosition() =>
        new(EngineRandom.Range(-groundSize.X, groundSize.X) / 2, 0, EngineRandom.Range(-groundSize.Y, groundSize.Y) / 2);

    public void UpdateInfo() => lbInfo?.Text = string.Create(CultureInfo.InvariantCulture, $"丧尸数量:{generateZombies.Count},FPS:{1 / Time.SmoothDeltaTime:0.0}");

    private void OnCreated()
    {
        Machine.Current.TargetFrameRate = 60;
        RefreshRenderTypeImage();
        EngineRandom.Seed(EngineRandom.Range(0, 10000) ^ DateTime.Now.Millisecond);
        btnAutoAdd?.OnClick.AddListener(OnBtnAddClicked);
        btnReduce?.OnClick.AddListener(OnBtnReduceClicked);
        btnGpuAdd?.OnClick.AddListener(OnBtnGpuAddClicked);
        btnSkeletonAdd?.OnClick.AddListener(OnBtnSkeletonAddClicked);
        inputField?.OnValueChanged.AddListener(OnGenerateCountValueChanged);
        OnGenerateCountValueChanged("");
    }

    private void OnFrame()
    {
        ResourceFacade.instance.Update();
        UpdateInfo();
    }
}
