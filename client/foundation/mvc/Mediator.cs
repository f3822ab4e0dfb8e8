/*
 * Gives a screen's mediator its name, its view object and empty hooks to override. View reads the
 * two lists of names, calls OnRegister and UpdateKetchMediatorActive on registration, and calls
 * OnRemove after taking the mediator out.
 */
using System.Collections.Generic;
using Ketch.Core;
using Ketch.Interfaces;

namespace Ketch.Patterns;

/// <summary>Base of the screens' mediators.</summary>
public class Mediator(string? mediatorName, object? viewComponent) : Notifier, IMediator
{
    public const string NAME = "Mediator";

    /// <summary>
    /// A null name becomes NAME. View accepts one mediator for each name, so two that both rely on
    /// this default can't be registered together.
    /// </summary>
    protected string m_mediatorName = mediatorName ?? NAME;
    protected object? m_viewComponent = viewComponent;

    public Mediator() : this(NAME, null)
    {
    }

    public Mediator(string? mediatorName) : this(mediatorName, null)
    {
    }

    public virtual string MediatorName => m_mediatorName;

    public virtual object? ViewComponent
    {
        get => m_viewComponent;
        set => m_viewComponent = value;
    }

    /// <summary>
    /// An override must return the same names on removal as on registration, or View leaves the
    /// observer in place for the missing ones.
    /// </summary>
    public virtual IList<string> ListNotificationInterests() => new List<string>();

    public virtual IList<string> ListNotificationIgnorWhenInactive() => new List<string>();

    public virtual void UpdateKetchMediatorActive()
    {
    }

    /// <summary>Sets whether the mediator receives "MarkAllHiddenViewRecyclable".</summary>
    public virtual void UpdateMediatorDontRecycleOnce(bool isRecycleOnce) =>
        View.Instance.UpdateMediatorDontRecycleOnce(m_mediatorName, isRecycleOnce);

    public virtual void HandleNotification(INotification notification)
    {
    }

    public virtual void OnRegister()
    {
    }

    public virtual void OnRemove()
    {
    }
}
