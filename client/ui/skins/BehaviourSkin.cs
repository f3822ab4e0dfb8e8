/*
 * Looks up a template's objects and components by key, and relays the timer's ticks to handlers
 * that a view adds. The lookups go through Row, which returns the first row of needChgList with
 * the key. Adding or removing a tick handler goes through CheckUpdateStatus or
 * CheckFixedUpdateStatus, which store the handlers and subscribe a proxy to RunTimer only while
 * the count calls for it. When the object is destroyed, these handlers are dropped before
 * OnDestoryEvent is raised.
 */
using System;
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// The skin of a template with canvas elements. It gives a view access to the template's components, and can call the view in every
/// frame and fixed step. Without a registered handler, these calls cost nothing.
/// </summary>
public class BehaviourSkin : Component
{
    [Authored]
    public class Data
    {
        /// <summary>
        /// Types are matched by their short class name, so a component class must be listed here
        /// before a row can name it.
        /// </summary>
        private static readonly Type[] _supported =
        [
            typeof(CanvasText), typeof(UTweenAlpha), typeof(HorizontalLayout), typeof(ClipPlayer), typeof(CanvasMask), typeof(CanvasImage),
            typeof(GameButton), typeof(BehaviourSkin), typeof(RectTransform), typeof(Animator),
        ];

        public string Key = "";

        /// <summary>The name of the component's class.</summary>
        public string? type;

        public Component? ComponentValue;
        public SceneObject? Value;

        /// <summary>Finds <see cref="ComponentValue"/> on <see cref="Value"/> by its <see cref="type"/>.</summary>
        public void SetComponentValue()
        {
            // A row for the object itself stores no component, and lookups then use Value. A type
            // that is not listed is only reported, and ComponentValue keeps its earlier value.
            if (type == nameof(SceneObject)) ComponentValue = null;
            else if (Array.Find(_supported, known => known.Name == type) is { } kind) ComponentValue = Value!.GetComponent(kind);
            else D.error("{0}  should be included!", type);
        }
    }

    [NotAuthored] public object? bindData;
    public string genFilePath = "";
    public List<Data>? needChgList = [];
    [NotAuthored] public bool isInit;

    private Action? m_onUpdate, m_onFixedUpdate;

    // The number of calls that have added handlers, less those that have removed handlers. It is not the number of handlers.
    private int m_updateCounter, m_fixedCounter;
    /// <summary>
    /// True while the matching proxy is subscribed to the timer, which prevents a second
    /// subscription.
    /// </summary>
    private bool m_hasAddListener, m_hasAddFixedListener;

    public event Action<string>? OnReceiveEngineMessageEvent;
    public event Action? OnDestoryEvent;

    public event Action OnUpdateEvent
    {
        add => CheckUpdateStatus(m_onUpdate + value, m_updateCounter + 1);
        remove => CheckUpdateStatus(m_onUpdate - value, m_updateCounter - 1);
    }

    public event Action OnFixedUpdateEvent
    {
        add => CheckFixedUpdateStatus(m_onFixedUpdate + value, m_fixedCounter + 1);
        remove => CheckFixedUpdateStatus(m_onFixedUpdate - value, m_fixedCounter - 1);
    }

    /// <summary>
    /// The stored component is used if it is a T. Otherwise the row's object is searched, so a row
    /// that stores a CanvasText can still yield an Animator on the same object.
    /// </summary>
    public T? GetComponentInBehaviourSkin<T>(string key) where T : Component => Row(key) switch
    {
        { ComponentValue: T known } when known != null => known,
        { Value: var holder } when holder != null => holder.GetComponent<T>(),
        _ => null,
    };

    public T? FindChildComponent<T>(string objName) where T : Component => GetComponentInBehaviourSkin<T>(objName);
    public SceneObject? GetSceneObject(string key) => Row(key)?.Value;
    public SceneObject? FindChild(string key) => GetSceneObject(key);
    public void MessageReceiver(string msg) => OnReceiveEngineMessageEvent?.Invoke(msg);

    public void ClearData()
    {
        needChgList?.Clear();
        (needChgList, isInit) = (null, false);
    }

    private Data? Row(string key) => needChgList?.Find(row => row.Key == key);

    private void CheckUpdateStatus(Action? handlers, int counter)
    {
        (m_onUpdate, m_updateCounter) = (handlers, counter);
        // Two adds take the count from 0 to 2 and subscribe at 1; two removes take it back and
        // unsubscribe at 0. Without a timer the flag stays as it is, so the next add or remove
        // tries again.
        if (!MustSwitch(m_hasAddListener, counter) || RunTimer.Instance is not { } timer) return;
        m_hasAddListener = !m_hasAddListener;
        if (m_hasAddListener) timer.OnUpdate += UpdateProxy;
        else timer.OnUpdate -= UpdateProxy;
    }

    private void CheckFixedUpdateStatus(Action? handlers, int counter)
    {
        (m_onFixedUpdate, m_fixedCounter) = (handlers, counter);
        if (!MustSwitch(m_hasAddFixedListener, counter) || RunTimer.Instance is not { } timer) return;
        m_hasAddFixedListener = !m_hasAddFixedListener;
        if (m_hasAddFixedListener) timer.OnFixedUpdate += FixedUpdateProxy;
        else timer.OnFixedUpdate -= FixedUpdateProxy;
    }

    /// <summary>
    /// Destruction blocks only new subscriptions; an existing one can still be ended.
    /// </summary>
    private bool MustSwitch(bool isSubscribed, int counter) => isSubscribed ? counter == 0 : counter > 0 && !IsDestroyed;

    private void UpdateProxy()
    {
        if (IsRunning) m_onUpdate?.Invoke();
    }

    private void FixedUpdateProxy()
    {
        if (IsRunning) m_onFixedUpdate?.Invoke();
    }

    private void OnObjectDestroyed()
    {
        // A count of 0 ends the subscription; otherwise the timer's event would go on referencing
        // and calling the destroyed skin.
        CheckUpdateStatus(null, 0);
        CheckFixedUpdateStatus(null, 0);
        OnDestoryEvent?.Invoke();
        OnDestoryEvent = null;
    }
}
