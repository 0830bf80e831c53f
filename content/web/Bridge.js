// The pages' side of the bridge to the game, which defines window.Engine when a page has begun to load.
"use strict";

let engine;
Object.defineProperty(window, "Engine", {
    get: () => engine,
    set(value) {
        engine = value;
        engine.call("tkReady", true);
    },
});

const report = (type, value) => engine?.call("sendEvent", { type, value });
const isPromo = teaser => teaser.closest("#promos") !== null;

// Reports each teaser once, when the player sees its middle. The game does not listen to a page that it still hides.
let isShown = false;
const reported = new Set();
function reportSeen() {
    for (const teaser of isShown ? document.querySelectorAll("a[data-id]:not([hidden])") : []) {
        const { id, offer } = teaser.dataset;
        const { top, height } = teaser.getBoundingClientRect();
        const middle = top + height / 2;
        if (height === 0 || middle < 0 || middle > innerHeight || reported.has(id))
            continue;

        reported.add(id);
        report(isPromo(teaser) ? "PromoShown" : "NewsShown", id);
        if (offer)
            engine.call("ShowSpecialOffer", offer);
    }
}
addEventListener("scroll", reportSeen);

// The game tells what this player may see, what is new to them, and what they have claimed.
function show(id, state) {
    for (const teaser of document.querySelectorAll(`a[data-id="${id}"]`)) {
        teaser.hidden = !state.visible;
        teaser.querySelector(".new").hidden = !state.newPost;
    }
    const button = document.getElementById(id)?.querySelector("button");
    if (button && state.claimed) {
        button.disabled = true;
        button.textContent = button.dataset.claimed;
    }
}

window.tk = {
    checkWebAppStatus: () => true,
    sendData(data) {
        data.p.forEach(entry => show(entry.id, entry.value));
        reportSeen();
    },
    pageShown() {
        isShown = true;
        reportSeen();
    },
};

addEventListener("click", event => {
    const control = event.target.closest("[data-action], a[data-id]");
    if (!control || !engine)
        return;

    const { id, action, value } = control.dataset;
    if (id)
        report(isPromo(control) ? "PromoClick" : "NewsClick", id);
    if (action) {
        event.preventDefault();
        engine.call(action, { value });
    } else {
        engine.call("showPage", id);
    }
});

addEventListener("hashchange", () => {
    document.body.classList.toggle("reading", location.hash !== "");
    if (location.hash)
        scrollTo(0, 0);
});

// A mouse drags the page, as it does every list of the game.
let dragged = 0;
addEventListener("dragstart", event => event.preventDefault());
addEventListener("pointerdown", () => dragged = 0);
addEventListener("pointermove", event => {
    if (event.pointerType === "mouse" && event.buttons === 1) {
        dragged += Math.abs(event.movementY);
        scrollBy(0, -event.movementY);
    }
});
addEventListener("click", event => {
    if (dragged > 10) {
        event.preventDefault();
        event.stopPropagation();
    }
}, true);
